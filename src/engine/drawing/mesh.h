#pragma once

#include "engine/maths/shapes.h"
#include "engine/objects/asset.h"

#include <vector>

namespace engine {

// A triangle mesh. The lists can be set one at a time: inconsistent parts aren't drawn.
class Mesh final : public Asset {
public:
    std::vector<Vector3> m_Vertices;
    std::vector<Vector2> m_Uvs;       // for each vertex, 0 to 1 across the texture; beyond, it repeats
    std::vector<Color32> m_Colors;    // per vertex; white if empty
    std::vector<int32_t> m_Triangles; // three vertex indices per triangle
    Bounds m_Bounds;                  // updated by `RecalculateBounds`

    void Clear();
    void RecalculateBounds();
    // Returns a copy, which the caller must destroy.
    Mesh* Copy() const;

    // Creates a grid over `area`, with the texture stretched across all of it.
    static Mesh* Grid(const Rect& area, int columns, int rows);
};

} // namespace engine
