#pragma once

#include "engine/maths/shapes.h"
#include "library/core/meshes/graphic_object_base.h"

namespace engine {
class Material;
class Mesh;
class MeshRenderer;
} // namespace engine

namespace library {

// The raw data of a mesh. Each vertex has a colour and optionally texture coordinates.
struct GraphicMeshContainer {
    std::vector<Vector3> Vectors;
    std::vector<Vector3> Normals; // only their count is kept; flat shapes need no normals
    std::vector<int> Triangles;   // three indices each
    std::vector<Color32> Colors;
    std::vector<Vector2> Uvs;
    Ref<SceneObject> Transform;
};

// A shape that builds its own mesh, and adds a renderer for it to its object.
class GraphicMeshObjectBase : public GraphicObjectBase {
public:
    static constexpr int Order = 100; // after the tweens and ropes that move its points

    bool m_UseLateUpdate = false; // also follows points that move after the frame steps
    Ref<Material> m_Material;     // the fill; null: vertex colours only

    // Call after changing settings. Otherwise only the changes listed in `m_AutoRebuilding` are picked up.
    void FullRebuild();
    virtual void Refresh() {}

    const Ref<Material>& GetMaterial() const { return m_Material; }
    void SetMaterial(const Ref<Material>& m);
    void ForgetMaterial() { SetMaterial(nullptr); }
    const GraphicMeshContainer& GetMeshContainer() const { return m_Container; }

    void CreationStep() override { FullRebuild(); }
    void EditedStep() override;
    void FrameStep() override;
    void LateFrameStep() override;
    void DestroyStep() override;
    void Fields(FieldList& list) override;

protected:
    // The parts of the mesh to rebuild.
    struct Parts {
        bool count = false, vertices = false, uvs = false, colors = false, triangles = false;
        static constexpr Parts All() { return {true, true, true, true, true}; }
    };
    virtual void BuildData(Parts parts) = 0;
    void PassFullContainerToMesh();

    void DestroyMesh();

    GraphicMeshContainer m_Container;
    Ref<MeshRenderer> m_MeshRenderer;

private:
    void CreateMeshRendererIfNeeded();
    void CreateMeshFilterIfNeeded();

    Ref<Mesh> m_Mesh; // owned
};

} // namespace library
