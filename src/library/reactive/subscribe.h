#pragma once

#include "library/reactive/observable.h"

namespace library {

inline namespace ObservableSubscribeOps {

// Calls `onEvent` with each event from now on, until the tracker or the returned handle ends it. A reactive value
// delivers its current value immediately, then every change.
//
//     Subscribe(door.isOpen(), AsDisposableTracker(*this), [this](bool isOpen) { m_Light.Set(isOpen); });
template <class A, std::derived_from<ITracker> T, std::invocable<const A&> F>
SubscriptionUnder<T> Subscribe(const IRxObservable2<A>& observable, T& tracker, F onEvent) {
    ISubscription subscription;
    observable.Subscribe_UseExtensionMethodInstead(tracker, std::move(onEvent), subscription);
    return subscription;
}
// Also passes the callback its own subscription, so that it can unsubscribe. The callback owns that subscription, so
// the caller need not keep it.
template <class A, class F>
    requires(!std::invocable<F, const A&> && std::invocable<F, const A&, const ISubscription&>)
ISubscription Subscribe(const IRxObservable2<A>& observable, ITracker& tracker, F onChange) {
    auto subscription = std::make_shared<ISubscription>();
    auto onEvent = [onChange = std::move(onChange), subscription](const A& a) mutable { onChange(a, *subscription); };
    observable.Subscribe_UseExtensionMethodInstead(tracker, std::move(onEvent), *subscription);
    return *subscription;
}

// Subscribes to the next event only. The subscription ends before `onEvent` is called.
template <class A, class F>
ISubscription subscribeForOneEvent(const IRxObservable2<A>& observable, ITracker& tracker, F onEvent) {
    return Subscribe(observable, tracker, [onEvent = std::move(onEvent)](const A& a, const ISubscription& own) mutable {
        own.Unsubscribe();
        onEvent(a);
    });
}

// Ends the subscription in the variable, then stores a new one there. Only the variable keeps that alive: unsubscribe
// before the variable is destroyed.
template <class A, class F>
void SubscribeLast(const IRxObservable2<A>& observable, ISubscription& subscription, F onChange) {
    subscription.Unsubscribe();
    observable.Subscribe_UseExtensionMethodInstead(NoOpDisposableTracker::instance, std::move(onChange), subscription);
}
template <class A, class F>
void SubscribeLast(const IRxObservable2<A>& observable, Disposable& subscription, F onChange) {
    if (Disposable last = subscription) last->Dispose();
    subscription = Subscribe(observable, NoOpDisposableTracker::instance, std::move(onChange));
}

// Wraps a callback so that it also receives a sub-tracker for the resources that it creates for an event. The
// sub-tracker is disposed before the next call, and with `tracker`.
template <class F>
auto WithSubTracker(ITracker& tracker, F onChange, CallerData caller) {
    auto subTracker = std::make_shared<DisposableTracker>(caller);
    tracker.Track(subTracker);
    return [onChange = std::move(onChange), subTracker](const auto&... a) mutable {
        subTracker->Dispose();
        onChange(a..., static_cast<ITracker&>(*subTracker));
    };
}
// Ending the returned subscription doesn't dispose the last call's sub-tracker.
template <class A, class F>
ISubscription SubscribeWithSubTracker(const IRxObservable2<A>& observable, ITracker& tracker, F onChange,
                                      CallerData caller = CallerData::Here()) {
    return Subscribe(observable, tracker, WithSubTracker(tracker, std::move(onChange), caller));
}

} // namespace ObservableSubscribeOps

} // namespace library
