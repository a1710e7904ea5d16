#pragma once

#include "engine/drawing/mesh.h"
#include "engine/drawing/renderer.h"

namespace engine {

// Holds the mesh that the renderer on the same object draws.
class MeshFilter final : public Component {
public:
    Ref<Mesh> m_Mesh;
};

// Draws the mesh of the `MeshFilter` on the same object.
class MeshRenderer final : public Renderer {
public:
    Bounds WorldBounds() const override;
    void Draw(DrawList& list) const override;
};

// Draws the mesh with `vertices` in place of its own, once for each layer of the material.
void DrawMesh(DrawList& list, const Mesh& mesh, const std::vector<Vector3>& vertices, const Material* material,
              Color color, const Matrix& place);

} // namespace engine
