/*
 * Builds, measures and copies triangle meshes. The bounds are stored, not computed on demand, so
 * code that changes vertices must call RecalculateBounds afterwards, as Grid does.
 */
#include "engine/drawing/mesh.h"

namespace engine {

void Mesh::Clear() {
    m_Vertices.clear();
    m_Uvs.clear();
    m_Colors.clear();
    m_Triangles.clear();
    m_Bounds = {};
}

void Mesh::RecalculateBounds() {
    m_Bounds = {};
    if (m_Vertices.empty()) return;
    // Starts from a vertex, not from zero, so that the box of a mesh away from the origin doesn't
    // reach back to it.
    Vector3 min = m_Vertices[0], max = min;
    for (Vector3 v : m_Vertices) {
        min = {std::min(min.x, v.x), std::min(min.y, v.y), std::min(min.z, v.z)};
        max = {std::max(max.x, v.x), std::max(max.y, v.y), std::max(max.z, v.z)};
    }
    m_Bounds = Bounds::Between(min, max);
}

Mesh* Mesh::Copy() const {
    auto* copy = new Mesh;
    copy->m_Vertices = m_Vertices;
    copy->m_Uvs = m_Uvs;
    copy->m_Colors = m_Colors;
    copy->m_Triangles = m_Triangles;
    copy->m_Bounds = m_Bounds;
    copy->SetName(Name());
    return copy;
}

// Both counts must be at least 1, as they are divisors. The caller owns the result.
Mesh* Mesh::Grid(const Rect& area, int columns, int rows) {
    auto* grid = new Mesh;
    for (int y = 0; y <= rows; y++)
        for (int x = 0; x <= columns; x++) {
            Vector2 uv{static_cast<float>(x) / static_cast<float>(columns),
                       static_cast<float>(y) / static_cast<float>(rows)};
            grid->m_Uvs.push_back(uv);
            grid->m_Vertices.push_back({area.x + uv.x * area.width, area.y + uv.y * area.height});
            // Vertices lie row by row, columns + 1 in each. With 2 columns, the cell at x = 1, y =
            // 0 has `at` 1 and `above` 4, which gives the triangles 1, 2, 4 and 4, 2, 5.
            int at = y * (columns + 1) + x, above = at + columns + 1;
            if (x < columns && y < rows)
                grid->m_Triangles.insert(grid->m_Triangles.end(), {at, at + 1, above, above, at + 1, above + 1});
        }
    grid->RecalculateBounds();
    return grid;
}

} // namespace engine
