/*
 * Computes the geometry of a band in three independent steps: points along the curve, vertices
 * across it at one point, and the indices that join neighbouring rows. The indices assume that
 * rows are stored one after another, each with the same width.
 */
#include "library/core/meshes/ribbon.h"

#include "library/core/geometry/hermite.h"

namespace library::Ribbon {

void SampleCurve(std::span<const Vector3> controls, size_t pieces, float tension, float bias,
                 std::vector<Vector2>& points, std::vector<float>& lengths) {
    points.resize(pieces * (controls.size() - 3) + 1);
    // With 4 pieces and 5 control points there are 9 samples; sample 6 lies in section 6 / 4 = 1
    // at mu = 0.25 * 2 = 0.5.
    for (size_t i = 0; i + 1 < points.size(); i++) {
        float mu = 1 / static_cast<float>(pieces) * static_cast<float>(i % pieces);
        points[i] = Hermite::Hermite3D(controls, i / pieces, mu, tension, bias).XY();
    }
    // Set directly, because the loop's formula would start a section that has too few control
    // points.
    points.back() = controls[controls.size() - 2].XY();
    lengths.assign(points.size(), 0);
    for (size_t i = 0; i + 1 < points.size(); i++) lengths[i] = Distance(points[i], points[i + 1]);
}

void SpreadRow(std::span<Vector3> row, Vector2 center, Vector2 offset) {
    // Maps 0 to 1 onto -1 to 1: three vertices get -1, 0 and 1 times the offset. A row needs at
    // least two vertices, or Across divides by zero.
    for (size_t k = 0; k < row.size(); k++) row[k] = center + offset * (2 * Across(k, row.size()) - 1);
}

std::vector<int32_t> Triangles(size_t segments, size_t rowWidth) {
    std::vector<int32_t> corners;
    auto width = static_cast<int32_t>(rowWidth);
    // Splits each quad into two triangles with the same winding. For rows of 2, the first quad
    // gives 0, 1, 2 and 1, 3, 2.
    for (int32_t row = 0; row < static_cast<int32_t>(segments); row++)
        for (int32_t c = row * width; c < row * width + width - 1; c++)
            corners.insert(corners.end(), {c, c + 1, c + width, c + 1, c + width + 1, c + width});
    return corners;
}

} // namespace library::Ribbon
