#pragma once

#include "layers.h"

namespace library {

// Returns the point of the cubic Bézier curve from `a` (t = 0) to `d` (t = 1). V is a vector type.
template <class V>
V CubicBezier(V a, V b, V c, V d, float t) {
    float u = 1 - t;
    return a * (u * u * u) + b * (3 * u * u * t) + c * (3 * u * t * t) + d * (t * t * t);
}

} // namespace library
