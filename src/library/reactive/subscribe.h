#pragma once

#include "library/reactive/observable.h"

namespace library {

inline namespace ObservableSubscribeOps {

// Calls `onEvent` with each event from now on, until the tracker or the returned handle ends it. A reactive value hands
// over what it holds at once, then every change.
//
//     Subscribe(door.isOpen(), AsDisposableTracker(*this), [this](bool isOpen) { m_Light.Set(isOpen); });
template <class A, std::derived_from<ITracker> T, std::invocable<const A&> F>
SubscriptionUnder<T> Subscribe(const IRxObservable2<A>& observable, T& tracker, F onEvent) {
    ISubscription subscription;
    observable.Subscribe_UseExtensionMethodInstead(tracker, std::move(onEvent), subscription);
    return subscription;
}
// The callback also gets its own subscription, to end it. It owns it as well, so nobody else has to keep it.
template <class A, class F>
    requires(!std::invocable<F, const A&> && std::invocable<F, const A&, const ISubscription&>)
ISubscription Subscribe(const IRxObservable2<A>& observable, ITracker& tracker, F onChange) {
    auto subscription = std::make_shared<ISubscription>();
    auto onEvent = [onChange = std::move(onChange), subscription](const A& a) mutable { onChange(a, *subscription); };
    observable.Subscribe_UseExtensionMethodInstead(tracker, std::move(onEvent), *subscription);
    return *subscription;
}

// The next event only; the subscription has ended when `onEvent` is called.
template <class A, class F>
ISubscription subscribeForOneEvent(const IRxObservable2<A>& observable, ITracker& tracker, F onEvent) {
    return Subscribe(observable, tracker, [onEvent = std::move(onEvent)](const A& a, const ISubscription& own) mutable {
        own.Unsubscribe();
        onEvent(a);
    });
}

// Ends what the variable holds, then subscribes anew. The variable alone keeps the subscription: end it before it goes.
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

// A callback that also gets a tracker for what it makes of an event. That one is disposed before the next call, and
// with `tracker`.
template <class F>
auto WithSubTracker(ITracker& tracker, F onChange, CallerData caller) {
    auto subTracker = std::make_shared<DisposableTracker>(caller);
    tracker.Track(subTracker);
    return [onChange = std::move(onChange), subTracker](const auto&... a) mutable {
        subTracker->Dispose();
        onChange(a..., static_cast<ITracker&>(*subTracker));
    };
}
// Ending the returned subscription leaves alone what the last call has made.
template <class A, class F>
ISubscription SubscribeWithSubTracker(const IRxObservable2<A>& observable, ITracker& tracker, F onChange,
                                      CallerData caller = CallerData::Here()) {
    return Subscribe(observable, tracker, WithSubTracker(tracker, std::move(onChange), caller));
}

} // namespace ObservableSubscribeOps

} // namespace library
