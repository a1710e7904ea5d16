#pragma once

#include "engine/maths/shapes.h"
#include "engine/objects/ref.h"
#include "layers.h"

#include <cmath>
#include <concepts>
#include <cstdint>
#include <functional>

namespace library {

// The equality and the hash that value types give to what they hold.

// `==`, but one NaN equals another.
template <class A>
bool Same(const A& a, const A& b) {
    if constexpr (std::floating_point<A>)
        return a == b || (std::isnan(a) && std::isnan(b));
    else
        return a == b;
}

// Wraps around at 32 bits, as do all hashes here.
constexpr int32_t CombineHashes(int32_t first, int32_t second) {
    return static_cast<int32_t>((static_cast<uint32_t>(first) * 397) ^ static_cast<uint32_t>(second));
}

// 0 for what is absent. A type of our own takes part by a member `int32_t GetHashCode() const`, and can then be the key
// of a map as well.
int32_t HashOf(float value);
int32_t HashOf(double value);
int32_t HashOf(Vector2 value);
int32_t HashOf(Vector3 value);
int32_t HashOf(Color value);
template <class A>
int32_t HashOf(const A& value) {
    if constexpr (requires { value.GetHashCode(); }) {
        return value.GetHashCode();
    } else if constexpr (std::derived_from<A, RefBase>) {
        const Object* target = value.Target();
        return target ? target->HashCode() : 0;
    } else if constexpr (std::is_enum_v<A> || (std::integral<A> && sizeof(A) <= sizeof(int32_t))) {
        return static_cast<int32_t>(value);
    } else {
        uint64_t hash = std::hash<A>{}(value);
        return static_cast<int32_t>(hash ^ (hash >> 32));
    }
}

} // namespace library

template <class A>
requires requires(const A& value) {
    { value.GetHashCode() } -> std::same_as<int32_t>;
}
struct std::hash<A> {
    size_t operator()(const A& value) const { return static_cast<uint32_t>(value.GetHashCode()); }
};
