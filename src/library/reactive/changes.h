#pragma once

#include "library/reactive/value_operators.h"

namespace library {

// Operators that remember the last event. Where they compare, it is by `comparer(last, now)`, or the type's own
// equality.
inline namespace ObservableOps {

// Does `action(onEvent, last, now)` for every event; `last` is empty for the first.
template <class B, class A, class F>
IRxObservable2<B> ChangesBase(const IRxObservable2<A>& o, F action) {
    return Derive<B>(o, [action, last = Option<A>()](IObserver<B> onEvent, const A& now) mutable {
        Option<A> before = std::exchange(last, Option<A>::Some(now));
        action(onEvent, before, now);
    });
}

// What the zipper makes of (the event before if any, the event), for the first and every changed event.
template <class A, std::invocable<const Option<A>&, const A&> F, class Comparer = bool (*)(const A&, const A&)>
auto ChangesOpt(const IRxObservable2<A>& o, F zipper, Comparer comparer = Same<A>) {
    using B = Kept<std::invoke_result_t<F&, const Option<A>&, const A&>>;
    return ChangesBase<B>(o, [=](IObserver<B> onEvent, const Option<A>& last, const A& now) mutable {
        if (!last || !comparer(*last, now)) onEvent(zipper(last, now));
    });
}
// Pairs of the two.
template <class A, std::predicate<const A&, const A&> Comparer = bool (*)(const A&, const A&)>
auto ChangesOpt(const IRxObservable2<A>& o, Comparer comparer = Same<A>) {
    auto pair = [](const Option<A>& last, const A& now) { return std::pair(last, now); };
    return ChangesOpt(o, pair, comparer);
}

// Pairs of each changed event and the one before; nothing for the first.
template <class A, class Comparer = bool (*)(const A&, const A&)>
IRxObservable2<std::pair<A, A>> Changes(const IRxObservable2<A>& o, Comparer comparer = Same<A>) {
    using B = std::pair<A, A>;
    return ChangesBase<B>(o, [=](IObserver<B> onEvent, const Option<A>& last, const A& now) mutable {
        if (last && !comparer(*last, now)) onEvent({*last, now});
    });
}

// The events without those that equal the one before.
template <class A, class Comparer = bool (*)(const A&, const A&)>
IRxObservable2<A> ChangedValues(const IRxObservable2<A>& o, Comparer comparer = Same<A>) {
    return ChangesOpt(
        o, [](const Option<A>&, const A& now) { return now; }, comparer);
}

// At each tick the latest event since the one before, if there was any.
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

// What the value was at the latest tick, until the tracker is disposed.
template <class A>
IRxVal<A> OncePerTickVal(const IRxVal<A>& observable, const IRxObservable2<>& tickSource, ITracker& tracker) {
    return sampleOnEvent(observable, tracker, DiscardValue(tickSource));
}

// True once so many seconds of game time have passed from now.
IRxVal<bool> HasPassed(float seconds);

// Every change, but those that `predicate(old, now)` picks come only after so many seconds of game time;
// `valueWhileWaiting(old, now)` is shown meanwhile. The next change cancels one that waits. `old` is an option, empty
// for the first value.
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
