#pragma once

#include "library/futures/future.h"
#include "library/interface/buttons/ui_button.h"

#include <set>

namespace library {

// Buttons that start asynchronous operations, of which only one may run at a time.

// The ids of a group's running operations. All buttons of the group share one.
using AsyncOperations = IRxRef<std::set<std::string>>;

// Adds the id to the set until `subscribeToEnd`'s callback is called or the tracker is disposed.
void MarkAsOngoing(const std::string& debugId, const AsyncOperations& ongoing, ITracker& tracker,
                   const std::function<ISubscription(Action<>)>& subscribeToEnd);
// Returns a source that disables a button while the set isn't empty.
UIButton::OverrideSource DisabledWhileOngoing(const AsyncOperations& ongoing);

// Starts the operation unless one of the group is running. `createFuture` returns its future and its tracker.
template <class A>
Option<Future<A>> DoAsyncAction(const std::function<std::pair<Future<A>, ITracker*>()>& createFuture,
                                const std::string& debugId, const AsyncOperations& anyAsyncOpIsOngoing) {
    if (!anyAsyncOpIsOngoing.value().empty()) return None::_;
    auto [future, tracker] = createFuture();
    MarkAsOngoing(debugId, anyAsyncOpIsOngoing, *tracker,
                  [&future = future](Action<> onEnd) { return Subscribe(future, [onEnd](const A&) { onEnd(); }); });
    return Option<Future<A>>::Some(future);
}

// Returns the set-up of a button that starts one operation for each click, and is disabled while any of its group runs.
template <class A>
UIButton::Data AsyncOperation(std::function<Future<A>(ITracker&)> setup, std::string debugId,
                              AsyncOperations anyAsyncOpIsOngoing) {
    return UIButton::Data([=](UIButton& button, ITracker& tracker) {
        auto start = [=, &tracker] { // the tracker ends the subscription that calls this
            DoAsyncAction<A>([&] { return std::pair(setup(tracker), &tracker); }, debugId, anyAsyncOpIsOngoing);
        };
        button.Apply(UIButton::Data(start, DisabledWhileOngoing(anyAsyncOpIsOngoing)), tracker);
    });
}

} // namespace library
