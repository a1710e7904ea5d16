#pragma once

#include "library/reactive/subject.h"
#include "library/reactive/subject2.h"
#include "library/reactive/value_operators.h"

namespace library {

// Operators on the contents of reactive values that hold options.

template <class A, class F>
auto MapT(const IRxVal<Option<A>>& rx, F mapper) {
    return Map(rx, [mapper](const Option<A>& a) mutable { return a.Map(mapper); });
}
template <class A, class F>
auto FlatMapT(const IRxVal<Option<A>>& rx, F mapper) {
    return Map(rx, [mapper](const Option<A>& a) mutable { return a.FlatMap(mapper); });
}
template <class A>
IRxVal<Option<A>> Flatten(const IRxVal<Option<Option<A>>>& rx) {
    return Map(rx, [](const Option<Option<A>>& a) { return *a; });
}

// Returns the events of a plain source as a stream, until the tracker is disposed.
template <class A>
IRxObservable2<A> ToRxObservable(const IRxObservable<A>& a, ITracker& tracker) {
    Subject2<A> subject;
    Disposable subscription = a.Subscribe([subject](const A& value) { subject.Push(value); });
    Track(tracker, [subscription] { subscription->Dispose(); });
    return subject;
}

} // namespace library
