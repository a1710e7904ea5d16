/*
 * Lets the same code serve both directions: an axis chooses which component of a vector is read or
 * replaced, x for horizontal and y for vertical.
 */
#pragma once

#include "engine/basics/enum_names.h"
#include "engine/maths/vectors.h"

namespace engine {

enum class Axis { Horizontal, Vertical };
ENUM_NAMES(Axis, Horizontal, Vertical)

inline constexpr Axis BothAxes[] = {Axis::Horizontal, Axis::Vertical};

constexpr Axis OtherAxis(Axis axis) { return axis == Axis::Horizontal ? Axis::Vertical : Axis::Horizontal; }
inline float Along(Vector2 vector, Axis axis) { return axis == Axis::Horizontal ? vector.x : vector.y; }
// Returns the vector with its component along that axis replaced.
inline Vector2 WithAlong(Vector2 vector, Axis axis, float value) {
    // Replacing the vertical part of (3, 4) by 9 gives (3, 9).
    return axis == Axis::Horizontal ? Vector2{value, vector.y} : Vector2{vector.x, value};
}

} // namespace engine
