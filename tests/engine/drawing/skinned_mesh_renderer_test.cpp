#include "engine/drawing/skinned_mesh_renderer.h"

#include "drawing_test_base.h"

namespace engine {

class SkinnedMesh : public DrawingTest {};

TEST_F(SkinnedMesh, FollowsItsBonesFromWhereTheyStoodWhenItWasCreated) {
    SceneObject &body = Put("Body", {}), &hip = Put("Hip", {5, 0});
    body.SetActive(false);
    auto& skin = body.Add<SkinnedMeshRenderer>();
    skin.m_Area = {-1, -1, 2, 2};
    skin.m_Bones = {&hip};
    body.SetActive(true);
    EXPECT_EQ(skin.WorldBounds().center, Vector3());
    hip.SetPosition({7, 0});
    EXPECT_EQ(skin.WorldBounds().center, Vector3(2, 0));
}

} // namespace engine
