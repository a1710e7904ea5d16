#pragma once

#include "engine/maths/shapes.h"
#include "library/core/meshes/graphic_object_base.h"

namespace engine {
class Material;
class Mesh;
class MeshRenderer;
} // namespace engine

namespace library {

// The raw numbers of a mesh. Each vertex has a colour and may have a place in the texture.
struct GraphicMeshContainer {
    std::vector<Vector3> Vectors;
    std::vector<Vector3> Normals; // only their number is kept; flat shapes need none
    std::vector<int> Triangles;   // three indices each
    std::vector<Color32> Colors;
    std::vector<Vector2> Uvs;
    Ref<SceneObject> Transform;
};

// A shape that builds its own mesh. Its object gets the renderer that shows it.
class GraphicMeshObjectBase : public GraphicObjectBase {
public:
    static constexpr int Order = 100; // after the tweens and ropes that move its points

    bool m_UseLateUpdate = false; // follows what moves after the frame steps, too
    Ref<Material> m_Material;     // what it is filled with; its colours alone when absent

    // After settings were changed. Otherwise it only follows what `m_AutoRebuilding` says.
    void FullRebuild();
    virtual void Refresh() {}

    const Ref<Material>& GetMaterial() const { return m_Material; }
    void SetMaterial(const Ref<Material>& m);
    void ForgetMaterial() { SetMaterial(nullptr); }
    const GraphicMeshContainer& GetMeshContainer() const { return m_Container; }

    void CreationStep() override { FullRebuild(); }
    void FrameStep() override;
    void LateFrameStep() override;
    void DestroyStep() override;
    void Fields(FieldList& list) override;

protected:
    // Which parts of the mesh to make anew.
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

    Ref<Mesh> m_Mesh; // made and ended by this
};

} // namespace library
