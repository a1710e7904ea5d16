#pragma once

#include "library/futures/future_values.h"
#include "library/reactive/subject.h"

namespace library {

// Conversions that subscribe to the future immediately, not only while they have subscribers. `Extensions` has
// functions of the same names, so qualify the call: `FutureExts::ToRxVal(future)`.
inline namespace FutureExts {

template <class B>
IRxVal<B> FollowChosen(const IRxVal<IRxVal<B>>& chosen) {
    return FlatMap(chosen, [](const IRxVal<B>& rx) { return rx; });
}

// Holds `whileNotCompleted`, then the result of `onCompletion` for the value.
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

template <class A>
IRxVal<Option<A>> ToRxVal(const Future<A>& future) {
    return ToRxVal(future, Option<A>(), Some::a);
}
template <class A>
IRxVal<A> ToRxVal(const Future<A>& future, std::type_identity_t<A> whileNotCompleted) {
    return ToRxVal(future, std::move(whileNotCompleted), std::identity());
}
template <class A>
IRxObservable<A> ToRxObservable(const Future<A>& future) {
    Subject<A> subject;
    Subscribe(future, [subject](const A& a) { subject.Push(a); });
    return subject;
}

} // namespace FutureExts

} // namespace library
