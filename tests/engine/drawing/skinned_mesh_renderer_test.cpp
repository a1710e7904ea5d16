/*
 * Checks that a skinned mesh follows its bone by the distance the bone has moved since activation,
 * and that a renderer can draw a replaced mesh which the test owns.
 */
#include "engine/drawing/skinned_mesh_renderer.h"

#include "drawing_test_base.h"

namespace engine {

class SkinnedMesh : public DrawingTest {};

TEST_F(SkinnedMesh, FollowsItsBonesFromTheirPoseAtCreation) {
    SceneObject &body = Put("Body", {}), &hip = Put("Hip", {5, 0});
    body.SetActive(false);
    auto& skin = body.Add<SkinnedMeshRenderer>();
    skin.m_Area = {-1, -1, 2, 2};
    skin.m_Bones = {&hip};
    body.SetActive(true);
    EXPECT_EQ(skin.WorldBounds().center, Vector3());
    // From 5 to 7 the bone has moved by 2, so the centre goes to 2 and not to the bone's own
    // place.
    hip.SetPosition({7, 0});
    EXPECT_EQ(skin.WorldBounds().center, Vector3(2, 0));
}

TEST_F(SkinnedMesh, ItsMeshCanBeReplacedByACopyAndRestored) {
    SceneObject &body = Put("Body", {}), &hip = Put("Hip", {5, 0});
    body.SetActive(false);
    auto& skin = body.Add<SkinnedMeshRenderer>();
    skin.m_Area = {-1, -1, 2, 2};
    skin.m_Bones = {&hip};
    body.SetActive(true);
    Mesh* own = skin.SharedMesh();
    std::unique_ptr<Mesh> copy(own->Copy());
    for (Vector2& uv : copy->m_Uvs) uv = uv / 2;
    skin.SetSharedMesh(copy.get());
    copy->m_Vertices.push_back({9, 9}); // not bound to any bone
    EXPECT_EQ(own->m_Uvs.back(), Vector2(1, 1));
    hip.SetPosition({7, 0});
    EXPECT_EQ(skin.WorldBounds().center, Vector3(2, 0));
    DrawList list;
    skin.Draw(list);
    // The renderer doesn't keep the copy alive, so it has to notice the deletion, draw without it
    // and report null.
    copy.reset();
    skin.Draw(list);
    EXPECT_EQ(skin.SharedMesh(), nullptr);
}

} // namespace engine
