#pragma once

#include "engine/data/after_read.h"
#include "engine/drawing/mesh.h"
#include "engine/drawing/renderer.h"

#include <memory>

namespace engine {

// The mesh's transform in a bone's space at the time of binding.
struct BindPose {
    Vector3 m_X, m_Y, m_Z, m_Origin;
    RECORD(NoBase, m_X, m_Y, m_Z, m_Origin)

    Matrix ToBone() const { return {m_X, m_Y, m_Z, m_Origin}; }
};

// A mesh that bends with bones: a body between its joints, a skirt over its legs. Its rest pose is the pose of its
// template; if code supplies the bones, it is their pose when the component is created.
class SkinnedMeshRenderer final : public Renderer, public IAfterRead {
public:
    Refs<SceneObject> m_Bones;
    Rect m_Area; // of the grid that it generates if no mesh was set
    int m_Columns = 6, m_Rows = 8;

    // The mesh in its rest pose. Bones at the same height form a row; each vertex follows the rows above and below it,
    // and in each of them the bones to its left and right. The renderer never destroys a mesh that was passed to it.
    Mesh* SharedMesh() const { return m_Mesh.Get(); }
    void SetSharedMesh(Mesh* mesh);

    void AfterRead() override { Bind(); }
    void CreationStep() override;
    Bounds WorldBounds() const override;
    void Draw(DrawList& list) const override;
    void Fields(FieldList&) override;

private:
    using Weights = std::vector<float>; // of each bone; together 1
    static Weights WeightsAt(Vector3 vertex, const std::vector<Vector3>& joints);
    void Bind();
    std::vector<Matrix> BoneMatrices() const;

    Ref<Mesh> m_Mesh;
    std::unique_ptr<Mesh> m_Grid;
    std::vector<Weights> m_Weights;    // for each vertex
    std::vector<BindPose> m_BindPoses; // for each bone
};

} // namespace engine
