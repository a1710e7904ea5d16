#include "library/core/transform_exts.h"

#include "engine/drawing/camera.h"
#include "engine/objects/world.h"
#include "engine/play/frame.h"
#include "library/core/color_exts.h"
#include "library/core/components/keepers.h"
#include "library/core/components/physics_center_rect.h"
#include "library/core/components/shear_transform.h"

#include <gtest/gtest.h>

namespace library {

namespace {

class TransformExts_ : public testing::Test {
protected:
    SceneObject& m_Root = World::Create("Root");
    SceneObject& m_Arm = World::Create("Arm", &m_Root);
    SceneObject& m_Hand = World::Create("Hand", &m_Arm);

    void TearDown() override { World::Clear(); }
};

} // namespace

TEST_F(TransformExts_, Setting2DPositionsKeepsZ) {
    m_Hand.SetLocalPosition({1, 2, 3});
    SetWorldPosition2D(m_Hand, {7, 8, 9});
    EXPECT_EQ(m_Hand.Position(), Vector3(7, 8, 3));
    SetLocalPosition2D(m_Hand, {5, 6, 9});
    SetY(m_Hand, 0);
    EXPECT_EQ(m_Hand.LocalPosition(), Vector3(5, 0, 3));
    m_Hand.SetLocalAngles({20, 0, 0});
    SetLocalEulerAnglesZ(m_Hand, 30);
    EXPECT_EQ(m_Hand.LocalAngles(), Vector3(0, 0, 30));
    RotateAroundAdvanced(m_Hand, {4, 0, 3}, {0, 0, 1}, 90);
    EXPECT_EQ(m_Hand.Position(), Vector3(4, 1, 3));
    EXPECT_NEAR(m_Hand.Angles().z, 120, 1e-3f);
}

TEST_F(TransformExts_, WorldScalesIgnoreAxesOfScaleZero) {
    m_Arm.SetLocalScale({2, 0, 4});
    SetLossyScale(m_Hand, Vector3::One());
    EXPECT_EQ(m_Hand.LocalScale(), Vector3(0.5f, 1, 0.25f));
    Misc::SetGlobalScale(m_Hand, {4, 4, 4});
    EXPECT_EQ(m_Hand.LocalScale(), Vector3(2, 4, 1));
}

TEST_F(TransformExts_, PathsAndSearchesByName) {
    EXPECT_EQ(DebugPath(m_Hand, 1), "Arm/Hand");
    EXPECT_EQ(DebugPath(m_Hand), "Root/Arm/Hand");
    SceneObject& near = World::Create("Hand", &m_Root);
    EXPECT_EQ(Misc::FindDeepChild(m_Root, "Hand"), &near);
    EXPECT_EQ(Misc::FindByName(&m_Root, "Hand"), &m_Hand);
    m_Arm.SetActive(false);
    EXPECT_EQ(Misc::FindByName(&m_Root, "Hand"), &near);
    EXPECT_EQ(Misc::FindByName(&m_Root, "Hand", Inactive::Include), &m_Hand);
    EXPECT_EQ(Misc::FindByName(&m_Root, ""), nullptr);
    EXPECT_TRUE(IsParentOf(m_Hand, &m_Hand));
    EXPECT_FALSE(IsParentOf(m_Hand, nullptr));
    EXPECT_EQ(Misc::GetChildTransforms(&m_Root).size(), 2u);
    EXPECT_TRUE(Misc::GetChildTransforms(nullptr).empty());
    SetLayerRecursively(m_Root, 3);
    EXPECT_EQ(m_Hand.m_Layer, 3);
}

TEST_F(TransformExts_, ReparentingCanKeepTheLocalTransform) {
    m_Root.SetLocalScale({2, 2, 2});
    m_Root.SetLocalAngles({0, 0, 90});
    SceneObject& free = World::Create("free");
    free.SetLocalPosition({4, 0});
    SetParentAdvanced(free, &m_Root, true);
    EXPECT_EQ(free.LocalScale(), Vector3(1, 1, 1));
    EXPECT_EQ(free.Position(), Vector3(4, 0));
    EXPECT_NEAR(free.LocalAngles().z, 270, 1e-3f);
    Misc::TransformCopy copy;
    copy.TakeCopy(free);
    Misc::TransformIdentity(free);
    EXPECT_EQ(free.Position(), m_Root.Position());
    copy.GiveCopy(free);
    EXPECT_EQ(free.Position(), Vector3(4, 0));
}

TEST_F(TransformExts_, KeepersCompensateForTheirParents) {
    m_Root.SetLocalAngles({0, 0, 50});
    m_Hand.Add<KeepRotationAsIdentity>();
    RunFrame(0.02);
    EXPECT_NEAR(std::abs(m_Hand.Rotation().w), 1, 1e-5f);

    SceneObject& mirrored = World::Create("mirrored");
    mirrored.SetLocalScale({-1, 1, 1});
    SceneObject& text = World::Create("text", &mirrored);
    text.SetLocalScale({2, 3, 1});
    text.Add<KeepScalePositive>();
    SceneObject& one = World::Create("one", &mirrored);
    one.Add<KeepScaleIdentity>();
    for (int i = 0; i < 2; i++) {
        RunFrame(0.02);
        EXPECT_EQ(text.LocalScale(), Vector3(-2, 3, 1));
        EXPECT_EQ(one.Scale(), Vector3(1, 1, 1));
    }
}

TEST_F(TransformExts_, ShearedObjectsTurnTheirChildBack) {
    m_Arm.Add<ShearTransform>();
    RunFrame(0.02);
    EXPECT_NEAR(m_Arm.LocalScale().y, std::sqrt(0.75f), 1e-5f);
    EXPECT_NEAR(m_Arm.LocalAngles().z, 45, 1e-3f);
    EXPECT_NEAR(m_Hand.LocalAngles().z, 315, 1e-3f);
}

TEST_F(TransformExts_, ACenterRectFollowsTheScreenCentreOnItsSelectedAxes) {
    m_Root.m_Tag = "MainCamera";
    m_Root.Add<Camera>();
    m_Root.SetPosition({7, 5, -10});
    auto& rect = World::Create("rect").Add<PhysicsCenterRect>();
    rect.Host().SetPosition({1, 2, 3});
    rect.m_Y = true;
    RunFrame(0.02);
    EXPECT_EQ(rect.Host().Position(), Vector3(1, 5, 3));
    rect.m_X = true;
    RunFrame(0.02);
    EXPECT_EQ(rect.Host().Position(), Vector3(7, 5, 3));
    rect.m_MinMax = {-2, 6};
    RunFrame(0.02);
    EXPECT_EQ(rect.Host().Position(), Vector3(6, 5, 3));
}

TEST(ColorExts, FormatAColourInsideItsOwnColourTags) {
    EXPECT_EQ(ToStringWithHtmlTagsColoring({1, 0.5f, 0}), "<color=#FF8000FF>RGBA(1.000, 0.500, 0.000, 1.000)</color>");
}

} // namespace library
