#pragma once

#include "engine/drawing/mesh.h"
#include "engine/drawing/renderer.h"

namespace engine {

// Holds the mesh that the renderer beside it draws.
class MeshFilter final : public Component {
public:
    Ref<Mesh> m_Mesh;
};

// Draws the mesh of the `MeshFilter` beside it.
class MeshRenderer final : public Renderer {
public:
    Bounds WorldBounds() const override;
    void Draw(DrawList& list) const override;
};

// Draws vertices that may have moved away from those of the mesh, with all layers of the material.
void DrawMesh(DrawList& list, const Mesh& mesh, const std::vector<Vector3>& vertices, const Material* material,
              Color color, const Matrix& place);

} // namespace engine
