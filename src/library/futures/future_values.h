#pragma once

#include "library/futures/future.h"
#include "library/reactive/subject2.h"
#include "library/reactive/value_operators.h"

namespace library {

// Reactive values and streams made from futures.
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

inline namespace FutureExts {

template <class B>
IRxVal<B> FollowChosen(const IRxVal<IRxVal<B>>& chosen) {
    return FlatMap(chosen, [](const IRxVal<B>& rx) { return rx; });
}

// Holds `whileNotCompleted`, then the result of `onCompletion` for the value. Subscribes to the future immediately.
template <class A, class B, class F>
    requires(!std::derived_from<B, IRxObservable2<>>)
auto ToRxVal(const Future<A>& future, B whileNotCompleted, F onCompletion) {
    RxRef<Kept<B>> rxRef(whileNotCompleted);
    Subscribe(future, [=](const A& a) mutable { rxRef.value(std::invoke(onCompletion, a)); });
    return AsVal(rxRef);
}
// Follows `whileNotCompleted`, then the reactive value that `onCompletion` returns.
template <class A, class B, class F>
IRxVal<B> ToRxVal(const Future<A>& future, const IRxVal<B>& whileNotCompleted, F onCompletion) {
    if (auto known = future.value()) return onCompletion(*known);
    RxRef<IRxVal<B>> chosen(whileNotCompleted);
    Subscribe(future, [=](const A& a) mutable { chosen.value(onCompletion(a)); });
    return FollowChosen(chosen);
}
template <class A>
IRxVal<A> ToRxVal(const Future<IRxVal<A>>& future, std::type_identity_t<A> whileNotCompleted) {
    IRxVal<A> constant = RxVal<>::A(std::move(whileNotCompleted));
    return FollowChosen(Extensions::ToRxVal(future, constant));
}

} // namespace FutureExts

} // namespace library
