/*
 * Four floats with arithmetic by component, multiplied by a scalar or passed to an archive.
 */
#pragma once

#include "engine/records/archive.h"
#include "layers.h"

namespace library {

struct Vector4 {
    float x = 0, y = 0, z = 0, w = 0;

    Vector4 operator+(Vector4 o) const { return {x + o.x, y + o.y, z + o.z, w + o.w}; }
    Vector4 operator-(Vector4 o) const { return {x - o.x, y - o.y, z - o.z, w - o.w}; }
    Vector4 operator*(float f) const { return {x * f, y * f, z * f, w * f}; }
};

// Reads four floats starting at `x`, so the fields must stay adjacent and in this order.
inline void Transfer(Archive& archive, Vector4& v) { archive.Numbers({&v.x, 4}, "xyzw"); }

} // namespace library
