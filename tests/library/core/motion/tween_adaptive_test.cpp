#include "library/core/motion/tween_entities.h"

#include "engine/basics/time.h"
#include "engine/objects/world.h"
#include "engine/play/frame.h"

#include <gtest/gtest.h>

namespace library {

namespace {

class TweenAdaptive_ : public testing::Test {
protected:
    SceneObject& m_Object = World::Create("ball");
    std::string m_Log;

    void TearDown() override { World::Clear(); }
    TweenAdaptive& Tween() { return TweenAdaptive::Begin(m_Object); }
    Action<> Note(const char* text) {
        return [this, text] { m_Log += text; };
    }
    // Runs frames until the finish action is called, and returns their count.
    int FramesToTheEnd(float delta) {
        bool over = false;
        Tween().FinishMethod([&over] { over = true; }).Go();
        int frames = 0;
        while (!over && frames < 100000) RunFrame(delta), frames++;
        return frames;
    }
};

} // namespace

TEST_F(TweenAdaptive_, MovesAtConstantSpeedAndArrivesInTime) {
    Tween().New<LocalPositionTA>().Set({1, 0}, 0.5f);
    Tween().Go();
    for (float x : {0.2f, 0.4f, 0.6f, 0.8f, 1.0f}) {
        RunFrame(0.1);
        EXPECT_NEAR(m_Object.LocalPosition().x, x, 1e-5f);
        EXPECT_TRUE(Tween().Enabled());
    }
    RunFrame(0.1);
    EXPECT_FALSE(Tween().Enabled());
    EXPECT_EQ(m_Object.LocalPosition(), Vector3(1, 0));
}

TEST_F(TweenAdaptive_, ArrivalTimes) {
    struct Case {
        const char* name;
        float distance, seconds, smoothIn, smoothOut;
        int frames; // of 1/60 s, until the finish action
    };
    for (const Case& c : {Case{"plain", 1, 0.5f, -1, 1, 31},
                          {"near", 0.002f, 0.5f, -1, 1, 1},
                          {"at once", 5, 0.0001f, -1, 1, 1},
                          {"slower clock", 1, 0.5f, -1, 0.5f, 58},
                          {"from standstill", 1, 0.5f, 6, 1, 78},
                          {"frozen", 1, 0.01f, 0, 1, 101}}) {
        m_Object.SetLocalPosition({});
        auto& position = Tween().Stop().New<LocalPositionTA>().Set({c.distance, 0}, c.seconds).SmoothOut(c.smoothOut);
        if (c.smoothIn >= 0) position.SmoothIn(c.smoothIn);
        EXPECT_EQ(FramesToTheEnd(1 / 60.0f), c.frames) << c.name;
        EXPECT_EQ(m_Object.LocalPosition(), Vector3(c.distance, 0)) << c.name;
    }
}

TEST_F(TweenAdaptive_, TurnsTheShorterWayAndSharesTheTimeAmongAxes) {
    struct Case {
        Vector3 from, to;
        float after; // z after the first of ten steps
        int frames;
    };
    for (const Case& c : {Case{{0, 0, 10}, {0, 0, 350}, 8, 11},
                          {{0, 0, 10}, {0, 0, 370}, 10, 1},
                          {{0, 0, 350}, {0, 0, 20}, 353, 11},
                          {{0, 0, 0}, {20, 0, 20}, 2.2222f, 6}}) {
        m_Object.SetLocalAngles(c.from);
        Tween().Stop().New<LocalRotationTA>().Set(c.to, 1).Next().Go();
        RunFrame(0.1);
        EXPECT_NEAR(m_Object.LocalAngles().z, c.after, 1e-3f);
        EXPECT_EQ(FramesToTheEnd(0.1f), c.frames - 1 + (c.frames == 1));
        EXPECT_EQ((m_Object.LocalRotation() * Vector3(1, 0)), Quaternion::FromAngles(c.to) * Vector3(1, 0));
    }
}

TEST_F(TweenAdaptive_, AMirroredObjectFlipsAtTheStart) {
    m_Object.SetLocalScale({-1, 1, 1});
    Tween().New<LocalScaleTA>().Set({2, 2, 2}, 1).Next().Go();
    RunFrame(0.1);
    EXPECT_EQ(m_Object.LocalScale(), Vector3(1.1f, 1.1f, 1.1f));
}

TEST_F(TweenAdaptive_, ActionsRunInOrder) {
    auto& tween = Tween().Stop().StartMethod(Note("s")).UpdateMethod(Note("u")).FinishMethod(Note("f"));
    tween.New<LocalPositionTA>()
        .Set({1, 0}, 0.1f)
        .StartMethod(Note("S"))
        .UpdateMethod(Note("U"))
        .FinishMethod(Note("F"));
    tween.DelayUpdateFrames(1).Delay(0.1f).Go();
    RunFrame(0.1);
    RunFrame(0.1);
    EXPECT_EQ(m_Log, "");
    RunFrame(0.1);
    RunFrame(0.1);
    RunFrame(0.1);
    EXPECT_EQ(m_Log, "sSuUFuUf");
    m_Log.clear();
    Tween().StartMethod(Note("s")).UpdateMethod(Note("u")).FinishMethod(Note("f")).Go();
    RunFrame(0.1);
    RunFrame(0.1);
    EXPECT_EQ(m_Log, "suf"); // without any property
}

TEST_F(TweenAdaptive_, PhysicsStepsCountDownTheirDelay) {
    Tween().DelayFixedUpdateFrames(3).StartMethod(Note("s")).Go();
    RunFrame(0.0401);
    EXPECT_EQ(m_Log, "");
    RunFrame(0.0401);
    EXPECT_EQ(m_Log, "s");
}

TEST_F(TweenAdaptive_, TheFinishActionMayStartTheNextMotion) {
    auto& position = Tween().New<LocalPositionTA>().Set({1, 0}, 0.1f);
    Tween().FinishMethod([this] { Tween().Stop().New<LocalPositionTA>().Set({2, 0}, 0.1f).Next().Go(); }).Go();
    for (int i = 0; i < 2; i++) RunFrame(0.1);
    EXPECT_EQ(m_Object.LocalPosition(), Vector3(1, 0));
    RunFrame(0.1);
    EXPECT_EQ(m_Object.LocalPosition(), Vector3(2, 0));
    EXPECT_EQ(&Tween().New<LocalPositionTA>(), &position);
}

TEST_F(TweenAdaptive_, AnActionDuringAMotionMayStartTheNextWithItsDelay) {
    Tween().UpdateMethod([this] { Tween().Stop().Delay(0.15f).FinishMethod(Note("f")).Go(); }).Go();
    for (int i = 0; i < 3; i++) RunFrame(0.1);
    EXPECT_EQ(m_Log, "");
    RunFrame(0.1);
    EXPECT_EQ(m_Log, "f");
}

TEST_F(TweenAdaptive_, WorldTargetsAreUnaffectedByAMovingParent) {
    SceneObject& parent = World::Create("parent");
    m_Object.SetParent(&parent);
    Tween().New<PositionTA>().Set({4, 0}, 0.2f).Next().Go();
    RunFrame(0.1);
    parent.SetPosition({0, 7});
    RunFrame(0.1);
    EXPECT_EQ(m_Object.Position(), Vector3(4, 0));
}

} // namespace library
