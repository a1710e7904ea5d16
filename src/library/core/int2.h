/*
 * Provides whole-number grid coordinates with arithmetic, comparison, hashing and conversion to
 * and from Vector2. The arithmetic operators compute in 64 bits and pass through Wrapped, which
 * cuts the result back to 32. Distances go through GetV2 and so are computed in floats.
 */
#pragma once

#include "engine/maths/vectors.h"
#include "library/values/equality.h"

#include <string>

namespace library {

// A grid position. Overflow wraps around at 32 bits.
struct Int2 {
    int32_t x = 0, y = 0;

    // Only declared here, because Int2 is still incomplete; the values follow the struct.
    static const Int2 negativeOne, zero, maxValue;

    bool operator==(const Int2&) const = default;
    Int2 operator+(Int2 o) const { return Wrapped(int64_t{x} + o.x, int64_t{y} + o.y); }
    Int2 operator-(Int2 o) const { return Wrapped(int64_t{x} - o.x, int64_t{y} - o.y); }
    Int2 operator*(int32_t factor) const { return Wrapped(int64_t{x} * factor, int64_t{y} * factor); }
    friend Int2 operator*(int32_t factor, Int2 a) { return a * factor; }
    // Rounds towards zero. The divisor must not be 0.
    Int2 operator/(int32_t divisor) const { return Wrapped(int64_t{x} / divisor, int64_t{y} / divisor); }

    // Sets each coordinate to -1, 0 or 1.
    void Normalize() { *this = {(x > 0) - (x < 0), (y > 0) - (y < 0)}; }
    bool IsZero() const { return *this == zero; }
    bool IsNegativeOne() const { return *this == negativeOne; }
    // Takes the larger coordinate regardless of sign: (3, -7) gives 7.
    int32_t GetMaxModule() const { return ToInt(std::max(std::fabs(x), std::fabs(y))); }

    // Rounds towards zero.
    static Int2 FromV2(Vector2 v) { return {ToInt(v.x), ToInt(v.y)}; }
    static Int2 Parse(Vector2 v) { return FromV2(v); }
    // Floats hold every whole number only up to 16777216, so larger coordinates may be rounded.
    Vector2 GetV2() const { return {static_cast<float>(x), static_cast<float>(y)}; }
    explicit operator Vector2() const { return GetV2(); }
    // Subtracts as floats, so the difference can't wrap around.
    static float Distance2(Int2 a, Int2 b) { return (a.GetV2() - b.GetV2()).SquaredLength(); }
    static float Distance(Int2 a, Int2 b) { return std::sqrt(Distance2(a, b)); }

    int32_t GetHashCode() const { return CombineHashes(x, y); }
    std::string ToString() const { return "(" + std::to_string(x) + ", " + std::to_string(y) + ")"; }

private:
    // 64 bits hold any sum or product of two 32-bit numbers, so nothing overflows before the cast:
    // 2147483647 + 1 becomes -2147483648.
    static Int2 Wrapped(int64_t x, int64_t y) { return {static_cast<int32_t>(x), static_cast<int32_t>(y)}; }
};
inline constexpr Int2 Int2::negativeOne{-1, -1}, Int2::zero{0, 0}, Int2::maxValue{INT32_MAX, INT32_MAX};

} // namespace library
