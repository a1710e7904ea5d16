#pragma once

#include "engine/loop/random.h"
#include "library/core/lists.h"

namespace library {

// Picks by the game's generator. Lists may be empty for the `Safe` ones; the others then fail.
inline namespace Extensions {

// 0 for an empty list.
template <class List>
int RandomItemIndex(const List& list) {
    return Random::Game().Between(0, static_cast<int32_t>(list.size()));
}
template <class List>
auto RandomItem(const List& list) {
    int index = RandomItemIndex(list);
    CheckIndex(index, list.size());
    return list[static_cast<size_t>(index)];
}
template <class List>
auto RandomItemSafe(const List& list) {
    return Get(list, list.empty() ? 0 : RandomItemIndex(list));
}

// An item of twice the weight is picked twice as often, one without a weight never. Negative weights count as none, but
// lower the sum: that shifts the chances to earlier items. `getWeight` must give the same each time.
template <class List, class F>
Option<int> RandomWeightedIndexSafe(const List& list, F&& getWeight) {
    if (list.empty()) return None::_;
    float drawn = Random::Game().Between(0.0f, Sum(list, getWeight)), sum = 0;
    return IndexOf(list, [&](const auto& item) {
        float weight = std::invoke(getWeight, item);
        if (weight > 0) sum += weight;
        return weight > 0 && drawn <= sum;
    });
}
// Any item when none has a weight.
template <class List, class F>
int RandomWeightedIndex(const List& list, F&& getWeight) {
    return RandomWeightedIndexSafe(list, getWeight).GetOrInvoke([&] { return RandomItemIndex(list); });
}
template <class List, class F>
auto RandomWeightedSafe(const List& list, F&& getWeight) {
    return RandomWeightedIndexSafe(list, getWeight).FlatMap([&](int index) { return Get(list, index); });
}
template <class List, class F>
auto RandomWeighted(const List& list, F&& getWeight) {
    int index = RandomWeightedIndex(list, getWeight);
    CheckIndex(index, list.size());
    return list[static_cast<size_t>(index)];
}

} // namespace Extensions
} // namespace library
