#pragma once

#include "library/values/equality.h"
#include "library/values/kept.h"
#include "library/values/text.h"

namespace library {

template <class K, class V>
struct KeyValue {
    K key{};
    V value{};

    bool operator==(const KeyValue&) const = default;
    int32_t GetHashCode() const { return CombineHashes(HashOf(key), HashOf(value)); }
    std::string ToString() const { return "[" + ToText(key) + ", " + ToText(value) + "]"; }
};

struct KV {
    template <class K, class V>
    static KeyValue<Kept<K>, Kept<V>> A(K key, V value) {
        return {std::move(key), std::move(value)};
    }
};

} // namespace library
