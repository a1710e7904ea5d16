/*
 * Keeps the ids of running operations in a shared set, and derives from it the override that
 * disables buttons. An id's removal is run by the operation's end or by the tracker, whichever
 * comes first.
 */
#include "library/interface/buttons/async_button.h"

#include "library/reactive/value_operators.h"

namespace library {

void MarkAsOngoing(const std::string& debugId, const AsyncOperations& ongoing, ITracker& tracker,
                   const std::function<ISubscription(Action<>)>& subscribeToEnd) {
    std::set<std::string> ids = ongoing.value();
    ids.insert(debugId);
    ongoing.value(ids);

    // The removal is built before the subscription exists, so it shares this slot, which
    // `subscribeToEnd`'s result fills later.
    auto completion = std::make_shared<ISubscription>();
    Disposable removal = Subscription([=] {
        completion->Unsubscribe();
        std::set<std::string> left = ongoing.value();
        left.erase(debugId);
        ongoing.value(left);
    });
    tracker.Track(removal);
    *completion = subscribeToEnd([removal, owner = Ref<ITracker>(&tracker)] {
        // Untracked first, so that the tracker doesn't keep a removal that has already run.
        if (owner) owner->Untrack(removal);
        removal->Dispose();
    });
}

UIButton::OverrideSource DisabledWhileOngoing(const AsyncOperations& ongoing) {
    return Map(AsVal(ongoing), [](const std::set<std::string>& ids) {
        return ids.empty() ? None::_ : Some::a(UIButton::StateOverride::Disabled);
    });
}

} // namespace library
