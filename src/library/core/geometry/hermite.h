#pragma once

#include "engine/maths/vectors.h"
#include "layers.h"

#include <span>

// A smooth curve through points: each piece lies between the middle two of four, from mu 0 to mu 1. A tension of 1
// makes the pieces straight; the bias leans the curve towards the points before (above 0) or after (below 0).
namespace library::Hermite {

float Hermite0123(float y0, float y1, float y2, float y3, float mu, float tension, float bias);

// Interpolates over the four points starting at `offSet`, which must exist.
Vector3 Hermite2D(std::span<const Vector2> points, size_t offSet, float mu, float tension, float bias);
Vector3 Hermite3D(std::span<const Vector3> points, size_t offSet, float mu, float tension, float bias);
// Wraps around to the first point after the last.
Vector3 Hermite3DLoop(std::span<const Vector3> points, size_t offSet, float mu, float tension, float bias);

} // namespace library::Hermite
