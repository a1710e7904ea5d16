#pragma once

#include "library/reactive/value_operators.h"

namespace library {

// Operators that remember the last event. They compare with `comparer(last, now)`, or the type's own equality.
inline namespace ObservableOps {

// Calls `action(onEvent, last, now)` for every event; `last` is empty for the first.
template <class B, class A, class F>
IRxObservable2<B> ChangesBase(const IRxObservable2<A>& o, F action) {
    return Derive<B>(o, [action, last = Option<A>()](IObserver<B> onEvent, const A& now) mutable {
        Option<A> before = std::exchange(last, Option<A>::Some(now));
        action(onEvent, before, now);
    });
}

// Emits `zipper(previous event if any, event)` for the first event and for every change.
template <class A, std::invocable<const Option<A>&, const A&> F, class Comparer = bool (*)(const A&, const A&)>
auto ChangesOpt(const IRxObservable2<A>& o, F zipper, Comparer comparer = Same<A>) {
    using B = Kept<std::invoke_result_t<F&, const Option<A>&, const A&>>;
    return ChangesBase<B>(o, [=](IObserver<B> onEvent, const Option<A>& last, const A& now) mutable {
        if (!last || !comparer(*last, now)) onEvent(zipper(last, now));
    });
}
// Emits the two as a pair.
template <class A, std::predicate<const A&, const A&> Comparer = bool (*)(const A&, const A&)>
auto ChangesOpt(const IRxObservable2<A>& o, Comparer comparer = Same<A>) {
    auto pair = [](const Option<A>& last, const A& now) { return std::pair(last, now); };
    return ChangesOpt(o, pair, comparer);
}

// Emits (previous event, event) for every change, and nothing for the first event.
template <class A, class Comparer = bool (*)(const A&, const A&)>
IRxObservable2<std::pair<A, A>> Changes(const IRxObservable2<A>& o, Comparer comparer = Same<A>) {
    using B = std::pair<A, A>;
    return ChangesBase<B>(o, [=](IObserver<B> onEvent, const Option<A>& last, const A& now) mutable {
        if (last && !comparer(*last, now)) onEvent({*last, now});
    });
}

// Skips events that equal the previous one.
template <class A, class Comparer = bool (*)(const A&, const A&)>
IRxObservable2<A> ChangedValues(const IRxObservable2<A>& o, Comparer comparer = Same<A>) {
    return ChangesOpt(
        o, [](const Option<A>&, const A& now) { return now; }, comparer);
}

// Emits at each tick the latest event since the previous tick, if there was one.
template <class A>
IRxObservable2<A> OncePerTick(const IRxObservable2<A>& observable, const IRxObservable2<>& tickSource) {
    return Observable<A>([=](IObserver<A> onEvent) {
        auto& untracked = NoOpDisposableTracker::instance;
        auto maybeLastEvent = std::make_shared<Option<A>>();
        auto keep = [maybeLastEvent](const A& v) { *maybeLastEvent = Option<A>::Some(v); };
        auto emit = [maybeLastEvent, onEvent](Unit) {
            if (auto last = std::exchange(*maybeLastEvent, {})) onEvent(*last);
        };
        ISubscription toEvents = Subscribe(observable, untracked, keep);
        return Join(toEvents, Subscribe(DiscardValue(tickSource), untracked, emit));
    });
}

// Samples the value at each tick, until the tracker is disposed.
template <class A>
IRxVal<A> OncePerTickVal(const IRxVal<A>& observable, const IRxObservable2<>& tickSource, ITracker& tracker) {
    return sampleOnEvent(observable, tracker, DiscardValue(tickSource));
}

// Becomes true after `seconds` of game time.
IRxVal<bool> HasPassed(float seconds);

// Emits every change, but delays those for which `predicate(old, now)` is true by `seconds` of game time, and emits
// `valueWhileWaiting(old, now)` meanwhile. The next change cancels a pending one. `old` is an option, empty for the
// first value.
template <class A, class Predicate, class Getter>
IRxObservable2<A> DelayWithPredicate(const IRxObservable2<A>& observable, float seconds, Predicate predicate,
                                     Getter valueWhileWaiting) {
    using Change = std::pair<Option<A>, A>;
    return FlatMap(ChangesOpt(observable), [=](const Change& change) mutable -> IRxVal<A> {
        auto [old, now] = change;
        if (!predicate(old, now)) return RxVal<>::A(now);
        return Map(HasPassed(seconds), [=](bool passed) mutable { return passed ? now : valueWhileWaiting(old, now); });
    });
}

} // namespace ObservableOps

} // namespace library
