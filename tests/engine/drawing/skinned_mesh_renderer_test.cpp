#include "engine/drawing/skinned_mesh_renderer.h"

#include "drawing_test_base.h"

namespace engine {

class SkinnedMesh : public DrawingTest {};

TEST_F(SkinnedMesh, BonesThatCameLaterMoveItOnceTheyHoldIt) {
    std::unique_ptr<Mesh> mesh(Mesh::Grid({-1, -1, 2, 2}, 1, 1));
    auto& skin = Put("Body", {}).Add<SkinnedMeshRenderer>();
    skin.SetSharedMesh(mesh.get());
    SceneObject& bone = Put("Hip", {5, 0});
    skin.m_Bones = {&bone};
    EXPECT_EQ(skin.WorldBounds().center, Vector3());
    skin.Hold();
    EXPECT_EQ(skin.WorldBounds().center, Vector3());
    bone.SetPosition({7, 0});
    EXPECT_EQ(skin.WorldBounds().center, Vector3(2, 0));
}

} // namespace engine
