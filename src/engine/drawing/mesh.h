#pragma once

#include "engine/data/asset.h"
#include "engine/maths/shapes.h"

#include <vector>

namespace engine {

// A shape of triangles. The lists can be set one after another: what doesn't fit together yet isn't drawn.
class Mesh final : public Asset {
public:
    std::vector<Vector3> m_Vertices;
    std::vector<Vector2> m_Uvs;       // for each vertex, 0 to 1 across the texture; beyond, it repeats
    std::vector<Color32> m_Colors;    // for each vertex; white without
    std::vector<int32_t> m_Triangles; // three vertices for each
    Bounds m_Bounds;                  // what it fills; `RecalculateBounds` finds out

    void Clear();
    void RecalculateBounds();
    // A new one, ended by whoever asked for it.
    Mesh* Copy() const;

    // `area` in cells, its texture across the whole.
    static Mesh* Grid(const Rect& area, int columns, int rows);
};

} // namespace engine
