#include "library/reactive/rx_val.h"

namespace library {

auto RxVal<void>::RecomputeValue::GetLastSeenVersions(const std::vector<IRxVersioned>& collection) -> Versions {
    Versions versions;
    for (const IRxVersioned& one : collection) versions.push_back(one.version());
    return versions;
}

bool RxVal<void>::RecomputeValue::CheckForAnyVersionChange(const std::vector<IRxVersioned>& collection,
                                                           Versions& lastSeenVersions) {
    if (collection.size() != lastSeenVersions.size())
        throw ArgumentError(std::to_string(collection.size()) + " != " + std::to_string(lastSeenVersions.size()) +
                            ", they should be identical!");
    bool changed = false;
    for (size_t i = 0; i < collection.size(); i++)
        changed |= CheckForValueChange(collection[i].version(), lastSeenVersions[i]);
    return changed;
}

void RxObservableToIRxValMode::Apply(const IRxVersioned& rx) const {
    ISubscription subscription;
    if (ITracker* tracker = m_MaybeUpdatedWithoutSubscribers.Get())
        rx.State().Subscribe(
            *tracker, [](const void*) {}, subscription);
}

} // namespace library
