#pragma once

#include "engine/maths/vectors.h"
#include "layers.h"

#include <span>
#include <vector>

// The geometry of a band along a smooth curve: one row of `rowWidth` vertices across it at each point of the curve.
namespace library::Ribbon {

// Samples the flat curve from the second control point to the last but one, with `pieces` pieces between each two.
// `lengths` gets the distance from each point to the next, and 0 for the last. Needs four control points.
void SampleCurve(std::span<const Vector3> controls, size_t pieces, float tension, float bias,
                 std::vector<Vector2>& points, std::vector<float>& lengths);

// Returns how far across the band a vertex of a row lies, from 0 to 1.
inline float Across(size_t vertex, size_t rowWidth) {
    return static_cast<float>(vertex) / static_cast<float>(rowWidth - 1);
}
// Spreads the row's vertices evenly from `center - offset` to `center + offset`.
void SpreadRow(std::span<Vector3> row, Vector2 center, Vector2 offset);
// Returns the triangles that join `segments + 1` rows.
std::vector<int32_t> Triangles(size_t segments, size_t rowWidth);

} // namespace library::Ribbon
