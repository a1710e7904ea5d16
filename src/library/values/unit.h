#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace library {

// A value without data, for events and futures that only signal that something happened.
struct Unit {
    static const Unit _;

    Unit DeepCopy() const { return *this; }
    std::vector<std::string> GetDiff(Unit) const { return {}; }
    bool operator==(const Unit&) const = default;
    int32_t GetHashCode() const { return 0; }
    std::string ToString() const { return "Unit"; }
};
inline constexpr Unit Unit::_{};

} // namespace library
