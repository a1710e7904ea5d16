#include "engine/basics/console.h"
#include "engine/data/resources.h"
#include "engine/motion/clip_player.h"
#include "engine/objects/world.h"
#include "engine/play/frame.h"
#include "library/core/motion/opti_list_animation.h"
#include "library/core/motion/opti_moment_factor_animation.h"
#include "library/core/motion/opti_two_state_animation.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

namespace library {

namespace {

// An object "Door" with a child "Leaf" that the clip moves along x, one unit for each second.
class OptiAnimation : public testing::Test {
protected:
    SceneObject& m_Door = World::Create("Door");
    SceneObject& m_Leaf = World::Create("Leaf", &m_Door);
    ClipPlayer& m_Player = m_Door.Add<ClipPlayer>();
    std::vector<std::shared_ptr<Clip>> m_Clips;
    std::string m_Log;

    void TearDown() override { World::Clear(); }
    Clip* MakeClip(const std::string& seconds) {
        std::string text =
            R"({ "length": )" + seconds + R"(, "curves": { "Leaf": { "x": [[0, 0], [10, 10, "linear"]] } } })";
        m_Clips.push_back(Clip::Read(Json(text).Root()));
        return m_Clips.back().get();
    }
    // Creates the component on an inactive object.
    template <class T>
    T& MakeControls() {
        SceneObject& controls = World::Create("controls");
        controls.SetActive(false);
        T& made = controls.Add<T>();
        made.m_Animation = &m_Player;
        return made;
    }
    // Creates an animation whose callbacks log "end:1 " and the progress in percent.
    OptiTwoStateAnimation& MakeTwoState(const std::string& seconds) {
        m_Player.m_Clip = MakeClip(seconds);
        auto& animation = MakeControls<OptiTwoStateAnimation>();
        animation.SetAnimationEndMethod([this](bool on) { m_Log += on ? "end:1 " : "end:0 "; });
        animation.SetAnimationProcessMethod(
            [this](float part) { m_Log += std::to_string(std::lround(part * 100)) + " "; });
        animation.Host().SetActive(true);
        return animation;
    }
    std::string Frames(int count, double delta = 0.25) {
        for (int i = 0; i < count; i++) RunFrame(delta);
        return std::exchange(m_Log, {});
    }
    float X() const { return m_Leaf.LocalPosition().x; }
};

} // namespace

TEST_F(OptiAnimation, ATimedPlayReportsEachStepTwiceAndThenItsEnd) {
    auto& animation = MakeTwoState("2");
    EXPECT_EQ(Frames(1), "0 ");
    animation.Play(true, false);
    EXPECT_EQ(Frames(20), "13 13 25 25 38 38 50 50 63 63 75 75 88 88 100 100 end:1 ");
    EXPECT_NEAR(X(), 1.9998f, 1e-4f);
    EXPECT_FALSE(m_Player.Enabled());
    animation.SetSpeed(4);
    animation.Play(false, false);
    EXPECT_EQ(Frames(20), "50 50 0 0 end:0 ");
}

TEST_F(OptiAnimation, OnlyAJumpReappliesTheCurrentStateAndJumpsSkipTheEndCallback) {
    auto& animation = MakeTwoState("2");
    Frames(1);
    animation.Play(false, false);
    EXPECT_EQ(Frames(1), "");
    animation.Play(true, true);
    EXPECT_NEAR(X(), 1.998f, 1e-4f);
    animation.Play(true, false);
    EXPECT_EQ(Frames(2), "100 ");
    EXPECT_TRUE(animation.GetLastState());
    EXPECT_FALSE(animation.IsForwardDirection());
    animation.Play(false, true);
    animation.Play(true, false); // replaces the jump before it is reported
    EXPECT_EQ(Frames(1), "13 13 ");
}

TEST_F(OptiAnimation, APlayInterruptedByDeactivationEndsOnReactivation) {
    auto& animation = MakeTwoState("2");
    animation.Play(true, false);
    Frames(2);
    animation.Host().SetActive(false);
    EXPECT_EQ(Frames(20), "");
    animation.Host().SetActive(true);
    EXPECT_EQ(Frames(20), "100 end:1 ");
    animation.Host().SetActive(false);
    animation.Host().SetActive(true);
    EXPECT_EQ(Frames(20), "100 ");
}

TEST_F(OptiAnimation, AClipWithoutLengthIsPlayedInOneStep) {
    auto& animation = MakeTwoState("0");
    Frames(1);
    animation.Play(true, false);
    EXPECT_EQ(Frames(3), "100 100 end:1 ");
    animation.Play(false, false);
    EXPECT_EQ(Frames(3), "0 0 end:0 ");
}

TEST_F(OptiAnimation, EventsFireOncePerPassInTheirDirection) {
    auto& animation = MakeTwoState("2");
    animation.SetAnimationProcessMethod(nullptr);
    animation.AddEvent({[this] { m_Log += "up "; }, true, 0.91f});
    animation.AddEvent({[this] { m_Log += "down "; }, false, 0.89f});
    for (int i = 0; i < 2; i++) {
        animation.Play(true, false);
        EXPECT_EQ(Frames(20), "up end:1 ");
        animation.Play(false, false);
        EXPECT_EQ(Frames(20), "down end:0 ");
    }
}

TEST_F(OptiAnimation, AMomentIsAppliedImmediatelyAndStays) {
    m_Player.m_Clip = MakeClip("2");
    auto& level = MakeControls<OptiMomentFactorAnimation>();
    level.m_F = 0.5f;
    level.Host().SetActive(true);
    EXPECT_NEAR(X(), 0.999f, 1e-4f);
    Frames(3);
    EXPECT_NEAR(X(), 0.999f, 1e-4f);
    EXPECT_FALSE(m_Player.Enabled());
}

TEST_F(OptiAnimation, ListsCrossFadeClipsAndDisableTheClipPlayerOnStillPoses) {
    auto content = std::filesystem::path(testing::TempDir()) / "opti_list";
    auto write = [&content](const std::string& path, const std::string& text) {
        std::filesystem::create_directories((content / path).parent_path());
        std::ofstream(content / path) << text;
    };
    write("clips/swing.json", R"({ "loop": true, "curves": { "Leaf": { "x": [[0, 5], [1, 5]] } } })");
    write("clips/rest.json", R"({ "length": 0, "curves": { "Leaf": { "x": 1 } } })");
    for (std::string name : {"swing", "rest"})
        write("templates/Animations/doors/" + name + ".json",
              R"({ "name": "clip", "components": { "OptiListAnimationBrefab": { "Clip": ")" + name + R"(" } } })");
    Resources::Open({content});

    auto& list = MakeControls<OptiListAnimation>();
    list.m_FolderName = "doors";
    list.Host().SetActive(true);
    list.Play("nothing");
    EXPECT_TRUE(m_Player.States().empty());
    list.Play("swing");
    Frames(1, 0.1);
    EXPECT_EQ(X(), 5);
    list.Play("rest");
    Frames(1, 0.1);
    EXPECT_NEAR(X(), 3, 1); // between the two
    EXPECT_EQ(m_Player.States().size(), 2u);
    Frames(6, 0.1);
    EXPECT_EQ(X(), 1);
    EXPECT_EQ(m_Player.States().size(), 1u);
    EXPECT_FALSE(m_Player.Enabled());
    Resources::Close();
}

} // namespace library
