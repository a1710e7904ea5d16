#include "game/screens/map/meshes/line_builder.h"

#include "engine/objects/component_class.h"
#include "library/core/geometry/hermite.h"

namespace game {

namespace {

constexpr size_t MinCurvePoints = 5;

// Returns the unit vector to the left of a segment, or zero if that has no length.
Vector2 SideOf(Vector3 from, Vector3 to) {
    Vector2 side(from.y - to.y, to.x - from.x);
    return side.Length() > 0 ? side / side.Length() : side;
}

} // namespace

FIELDS(LineBuilder, MapMeshBuilder, m_Tension, m_Bias, m_HermitePointsCount, m_UvPositionX, m_UvStepXMul, m_Color,
       m_Width, m_AutoRebuildInEditor)

std::vector<Vector3> LineBuilder::BuildHermite() const {
    std::vector<Vector3> markers = Markers(), points;
    if (markers.size() < MinCurvePoints) return markers;
    for (size_t piece = 0; piece + 4 <= markers.size(); piece++) {
        for (int i = 0; i < m_HermitePointsCount; i++) {
            float mu = static_cast<float>(i) / static_cast<float>(m_HermitePointsCount);
            points.push_back(Hermite::Hermite3D(markers, piece, mu, m_Tension, m_Bias));
        }
    }
    return points;
}

float LineBuilder::CalcDistances(std::span<const Vector3> points) {
    m_AllDistances.clear();
    float sum = 0;
    for (size_t i = 0; i + 1 < points.size(); i++)
        sum += m_AllDistances.emplace_back(Distance(points[i].XY(), points[i + 1].XY()));
    return sum;
}

// An inner point widens with the length of the next segment, up to twice the width.
Vector2 LineBuilder::OffsetAt(std::span<const Vector3> points, size_t index) const {
    if (index == 0) return SideOf(points[0], points[1]) * m_Width;
    Vector2 before = SideOf(points[index - 1], points[index]);
    if (index + 1 == points.size()) return before * m_Width;
    Vector2 after = SideOf(points[index], points[index + 1]), mitre = (before + after).Normalized();
    if (mitre == Vector2()) return after * m_Width; // a hairpin
    float length = m_AllDistances[index];
    return mitre * (m_Width * std::sqrt(std::min(length * length + 1, 4.0f)));
}

void LineBuilder::BuildMesh(std::span<const Vector3> points, Vector2 minUv, Vector2 maxUv) {
    Mesh& mesh = PrepareMesh();
    if (points.size() < 2) return;
    CalcDistances(points);
    mesh.Clear();
    float u = m_UvPositionX;
    for (size_t i = 0; i < points.size(); i++) {
        bool isLast = i + 1 == points.size();
        if (i > 0) u = isLast ? maxUv.x : u + m_AllDistances[i - 1] * m_UvStepXMul;
        Vector3 offset = OffsetAt(points, i);
        mesh.m_Vertices.insert(mesh.m_Vertices.end(), {points[i] - offset, points[i] + offset});
        mesh.m_Uvs.insert(mesh.m_Uvs.end(), {{u, minUv.y}, {u, maxUv.y}});
        auto v = static_cast<int32_t>(2 * i);
        if (!isLast) mesh.m_Triangles.insert(mesh.m_Triangles.end(), {v, v + 1, v + 2, v + 1, v + 3, v + 2});
    }
    mesh.m_Colors.assign(mesh.m_Vertices.size(), m_Color);
    mesh.RecalculateBounds();
}

COMPONENTS(LineBuilder)

} // namespace game
