#pragma once

#include "library/reactive/subscribe.h"

namespace library {

inline namespace AsyncTaskExts {

// Calls the action with what a value holds, then with every change, and each time with the subscription, by which it
// ends this: `cancel.Unsubscribe()`. Nobody else has to keep or end it.
template <class A, class F>
void SubscribeWithCancellation(const IRxObservable2<A>& source, F action) {
    Subscribe(
        source, NoOpDisposableTracker::instance,
        [action = std::move(action)](const A& item, const ISubscription& cancel) mutable { action(item, cancel); });
}

} // namespace AsyncTaskExts

} // namespace library
