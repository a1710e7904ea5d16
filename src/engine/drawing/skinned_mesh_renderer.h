#pragma once

#include "engine/drawing/mesh.h"
#include "engine/drawing/renderer.h"

namespace engine {

// Where a mesh stood from the view of a bone when the bone took hold of it.
struct BindPose {
    Vector3 m_X, m_Y, m_Z, m_Origin;
    RECORD(NoBase, m_X, m_Y, m_Z, m_Origin)
};

// A mesh that bends with bones: a body between its joints, a skirt over its legs. Its bones take hold of it as they
// stand when it is created, so a template shows it in its pose of rest.
class SkinnedMeshRenderer final : public Renderer {
public:
    Refs<SceneObject> m_Bones;
    // Without a mesh, it makes itself a grid over this area, each corner held by the two bones next to it.
    Rect m_Area;
    int m_Columns = 6, m_Rows = 8;

    // The mesh in its pose of rest; the renderer never ends one that was set.
    Mesh* SharedMesh() const { return m_Mesh.Get(); }
    void SetSharedMesh(Mesh* mesh) { m_Mesh = mesh; }

    // The bones take hold of the mesh anew, as they stand now.
    void Hold();

    ~SkinnedMeshRenderer() override;
    void CreationStep() override;
    Bounds WorldBounds() const override;
    void Draw(DrawList& list) const override;
    void Fields(FieldList&) override;

private:
    std::vector<Matrix> BoneMatrices() const;

    Ref<Mesh> m_Mesh, m_OwnMesh;
    std::vector<BindPose> m_BindPoses; // for each bone
};

} // namespace engine
