#pragma once

#include "library/futures/future.h"
#include "library/reactive/subject2.h"
#include "library/reactive/value_operators.h"

namespace library {

// Reactive values and streams made from futures. They follow the future while they have subscribers, or when they are
// read; those of "library/futures/listening_at_once.h" subscribe to it immediately.
inline namespace Extensions {

// Holds `initialValue` until the future completes, then the result of `onCompletion` for its value.
template <class B, class A, class F>
IRxVal<B> FollowFuture(const Future<A>& ftr, B initialValue, F onCompletion) {
    auto recompute = [=] { return ftr.value().Map(onCompletion); };
    auto follow = [=](IObserver<B> push) { return Subscribe(ftr, [=](const A& a) { push(onCompletion(a)); }); };
    return RxVal<B>(initialValue, recompute, follow);
}

template <class A>
IRxVal<Option<A>> ToRxVal(const Future<A>& ftr) {
    return FollowFuture(ftr, Option<A>(), Some::a);
}
template <class A>
IRxVal<A> ToRxVal(const Future<A>& ftr, std::type_identity_t<A> initialValue) {
    return FollowFuture(ftr, std::move(initialValue), std::identity());
}

// Emits one event on completion, to the subscribers at that time.
template <class A>
IRxObservable2<A> ToRxObservable(const Future<A>& ftr) {
    Subject2<A> subject;
    Subscribe(ftr, [subject](const A& a) { subject.Push(a); });
    return subject;
}

} // namespace Extensions

} // namespace library
