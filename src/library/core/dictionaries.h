#pragma once

#include "engine/basics/ordered.h"
#include "library/core/log.h"
#include "library/core/sequences.h"

namespace library {

// Logs a duplicate key. The log context is the key or else the value, if one of them is an engine object.
void LogDuplicateKey(const std::string& key, const std::string& present, const std::string& ignored,
                     Ref<const Object> context);

template <class K, class V>
Ref<const Object> FirstObjectOf(const K& key, const V& value) {
    if constexpr (std::is_convertible_v<const K&, Ref<const Object>>)
        return key;
    else if constexpr (std::is_convertible_v<const V&, Ref<const Object>>)
        return value;
    else
        return nullptr;
}

inline namespace EnumerableExts {

// Builds a map from pairs. A later pair with an equal key replaces the value.
template <class Pairs>
auto ToDictionary(const Pairs& pairs) {
    using Pair = ItemOf<Pairs>;
    OrderedMap<std::decay_t<decltype(Pair::key)>, std::decay_t<decltype(Pair::value)>> made;
    for (auto&& pair : pairs) made.Set(pair.key, pair.value);
    return made;
}
template <class Pairs>
auto ToReadOnlyDictionary(const Pairs& pairs) {
    return ToDictionary(pairs);
}

// Builds a map. Duplicate keys are logged and ignored; with `allowDuplicates` they replace the value instead.
template <class Items, class KeyOf, class ValueOf>
auto ToDictionarySafe(const Items& items, KeyOf&& key, ValueOf&& value, bool allowDuplicates = false) {
    using Item = ItemOf<Items>;
    using K = Kept<std::invoke_result_t<KeyOf&, const Item&>>;
    using V = Kept<std::invoke_result_t<ValueOf&, const Item&>>;
    OrderedMap<K, V> made;
    for (auto&& item : items) {
        K k(std::invoke(key, item));
        V v(std::invoke(value, item));
        if (allowDuplicates)
            made.Set(k, v);
        else if (const V* present = made.Find(k))
            LogDuplicateKey(TextOrName(k), TextOrName(*present), TextOrName(v), FirstObjectOf(k, v));
        else
            made.Add(k, v);
    }
    return made;
}
template <class Items, class KeyOf, class ValueOf>
auto ToImmutableDictionarySafe(const Items& items, KeyOf&& key, ValueOf&& value, bool allowDuplicates = false) {
    return ToDictionarySafe(items, key, value, allowDuplicates);
}

// Merges two maps. If both have a key, the value from `other` wins.
template <class K, class V, class H>
OrderedMap<K, V, H> UnionWith(OrderedMap<K, V, H> dict, const OrderedMap<K, V, H>& other) {
    for (auto& entry : other) dict.Set(entry.key, entry.value);
    return dict;
}

} // namespace EnumerableExts
} // namespace library
