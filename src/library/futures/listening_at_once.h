#pragma once

#include "library/futures/future_values.h"
#include "library/reactive/subject.h"

namespace library {

// Conversions that subscribe to the future immediately, not only while they have subscribers. `Extensions` has
// functions of the same names, so qualify the call: `FutureExts::ToRxVal(future)`.
inline namespace FutureExts {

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
