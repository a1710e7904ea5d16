#include "library/core/motion/animation_exts.h"

#include "engine/motion/clip_player.h"
#include "engine/motion/particles.h"
#include "engine/objects/world.h"

#include <gtest/gtest.h>

namespace library {

class AnimationExts_ : public testing::Test {
protected:
    SceneObject& m_Object = World::Create("object");
    void TearDown() override { World::Clear(); }
};

TEST_F(AnimationExts_, AClipIsAddedOnce) {
    auto& player = m_Object.Add<ClipPlayer>();
    auto clip = Clip::Read(Json(R"({ "length": 1, "curves": { "": { "x": 3 } } })").Root());
    clip->SetName("slide");
    for (int i = 0; i < 2; i++) Play(player, *clip);
    EXPECT_EQ(player.States().size(), 1u);
    EXPECT_TRUE(player.IsPlaying("slide"));
}

TEST_F(AnimationExts_, EmissionIsSwitchedForActiveChildrenToo) {
    auto& all = m_Object.Add<Particles>();
    auto& child = World::Create("child", &m_Object).Add<Particles>();
    auto& asleep = World::Create("asleep", &m_Object).Add<Particles>();
    asleep.Host().SetActive(false);
    Misc::EnableEmission(all, false);
    EXPECT_FALSE(all.m_Emission || child.m_Emission);
    EXPECT_TRUE(asleep.m_Emission);
    Misc::EnableEmission(all, true, false);
    EXPECT_TRUE(all.m_Emission && !child.m_Emission);
    Misc::EnableRenderer(child, false);
    EXPECT_FALSE(Misc::IsEnabledRenderer(child));
}

TEST_F(AnimationExts_, SettingOneEndOfAColourRangeKeepsTheOther) {
    auto& particles = m_Object.Add<Particles>();
    particles.m_StartColor = {{1, 0, 0}, {0, 1, 0}};
    Misc::SetStartColorMin(particles, {0, 0, 1});
    EXPECT_EQ(particles.m_StartColor.max, (Color{0, 1, 0}));
    EXPECT_EQ(particles.m_StartColor.mode, ParticleColorMode::TwoColors);
    Misc::SetStartColor(particles, {1, 1, 0});
    EXPECT_EQ(Misc::GetStartColor(particles), (Color{1, 1, 0}));
    EXPECT_EQ(particles.m_StartColor.mode, ParticleColorMode::Color);
}

} // namespace library
