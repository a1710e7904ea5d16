#include "library/reactive/value_aggregates.h"

#include "library/reactive/deriving.h"

#include <map>

namespace library::value_aggregates {

namespace {

struct Search {
    std::vector<IRxVersioned> vals;
    RxVal<>::RecomputeValue::Versions lastSeenVersions;
    Predicate predicate;
    Action<> onComputeInvoke;
    BoxFunction box;
    std::map<size_t, Boxed> matching; // by source index
    bool hasFound = false;

    void Compute() {
        if (onComputeInvoke) onComputeInvoke();
        matching.clear();
        for (size_t i = 0; i < vals.size(); i++)
            if (Boxed v = vals[i].State().value(); predicate(v.get())) matching[i] = v;
    }
    const void* First() {
        hasFound = !matching.empty();
        return hasFound ? matching.begin()->second.get() : nullptr;
    }
    // Returns whether the result changes.
    bool Push(size_t index, const void* value) {
        bool matches = predicate(value);
        RecordSeenVersion(vals[index], lastSeenVersions[index]);
        if (matches)
            matching[index] = box(value);
        else
            matching.erase(index);
        return matches != hasFound;
    }
};

} // namespace

std::shared_ptr<ValueState> AnyThat(std::vector<IRxVersioned> vals, Predicate predicate, Action<> onComputeInvoke,
                                    BoxFunction box, BoxOption option, ValueType type) {
    auto versions = RxVal<>::RecomputeValue::GetLastSeenVersions(vals);
    auto search = std::make_shared<Search>(
        Search{std::move(vals), std::move(versions), std::move(predicate), std::move(onComputeInvoke), box, {}});
    auto compute = [search, option] {
        search->Compute();
        return option(search->First());
    };
    auto recompute = [search, compute]() -> Boxed {
        bool moved = RxVal<>::RecomputeValue::CheckForAnyVersionChange(search->vals, search->lastSeenVersions);
        return moved ? compute() : nullptr;
    };
    auto subscribeToSource = [search, option, boxOption = type.box](StreamState& derived) {
        std::vector<ISubscription> subscriptions;
        for (size_t i = 0; i < search->vals.size(); i++) {
            auto push = [i, option, setValue = ForwardTo(derived, boxOption)](Search& search, const void* value) {
                if (search.Push(i, value)) setValue(option(search.First()).get());
            };
            subscriptions.push_back(SubscribeUntrackedWithoutEmit(search->vals[i], WeakHandler(search, push)));
        }
        return JoinSubscriptions(std::move(subscriptions));
    };
    return DerivedState::Make(compute(), recompute, subscribeToSource, type);
}

} // namespace library::value_aggregates
