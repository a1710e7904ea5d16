#include "game/screens/map/meshes/island_polygons.h"

#include "engine/objects/component_class.h"
#include "library/core/geometry/polygon_triangulator.h"
#include "library/core/log.h"

namespace game {

namespace {

constexpr float ThinnestEdge = 0.3f; // of the band's width
constexpr float InnerV = 0.95f, OuterV = 0.05f;

Vector2 OutwardOf(Vector3 from, Vector3 to) { return Vector2(to.y - from.y, from.x - to.x).Normalized(); }

} // namespace

FIELDS(StaticIslandColorPolygon, MapMeshBuilder, m_Color)
FIELDS(EdgeLinePolygon, MapMeshBuilder, m_Mul, m_Edge, m_Height, m_InitialUvPos)

void StaticIslandColorPolygon::Build() {
    Mesh& mesh = PrepareMesh();
    std::vector<Vector3> points = Markers();
    if (points.size() < 3) return;
    mesh.m_Triangles = PolygonTriangulator2D(points).TriangulateCopy();
    mesh.m_Colors.assign(points.size(), m_Color);
    mesh.m_Vertices = std::move(points);
    mesh.RecalculateBounds();
}

void EdgeLinePolygon::Build() {
    Mesh& mesh = PrepareMesh();
    std::vector<Vector3> points = Markers();
    size_t count = points.size();
    if (count < 3) return;
    mesh.Clear();
    float u = m_InitialUvPos;
    for (size_t i = 0; i <= count; i++) { // the first point again closes the band
        Vector3 previous = points[(i + count - 1) % count], point = points[i % count], next = points[(i + 1) % count];
        Vector2 out = ((OutwardOf(previous, point) + OutwardOf(point, next)) / 2).Normalized();
        float thickness = Lerp(1.0f, ThinnestEdge, std::max(out.y, 0.0f));
        Vector3 rim = point + Vector3(out.x * m_Edge, out.y * thickness * m_Edge, m_Height);
        mesh.m_Vertices.insert(mesh.m_Vertices.end(), {point, rim});
        mesh.m_Uvs.insert(mesh.m_Uvs.end(), {{u, InnerV}, {u, OuterV}});
        u += Distance(point, next) * m_Mul;
        auto v = static_cast<int32_t>(2 * i);
        if (i < count) mesh.m_Triangles.insert(mesh.m_Triangles.end(), {v, v + 2, v + 1, v + 1, v + 2, v + 3});
    }
    mesh.RecalculateBounds();
    Log::Debug(std::to_string(mesh.m_Vertices.size()) + " " + std::to_string(mesh.m_Triangles.size()) + " " +
               std::to_string(u));
}

COMPONENTS(StaticIslandColorPolygon, EdgeLinePolygon, TransformPolygonRounder)

} // namespace game
