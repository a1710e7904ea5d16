#pragma once

#include "engine/maths/random.h"
#include "library/core/lists.h"

namespace library {

// Random picks with the game's generator. Only the `Safe` functions accept an empty list; the others fail.
inline namespace Extensions {

// Returns 0 for an empty list.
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

// Picks an index with a probability proportional to its weight; weight 0 is never picked. Negative weights count as 0
// but lower the sum, which favours earlier items. `getWeight` must always return the same for an item.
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
// Picks uniformly if no item has a weight.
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
