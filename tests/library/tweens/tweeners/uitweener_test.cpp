#include "library/tweens/tweeners/uitweener.h"

#include "engine/basics/time.h"
#include "engine/objects/world.h"
#include "engine/play/frame.h"
#include "library/tweens/tweeners/transform_tweeners.h"
#include "library/values/text.h"

#include <gtest/gtest.h>

namespace library {

namespace {

class Shown : public UITweener {
public:
    float m_Shown = -1;
    bool m_IsFinished = false;

protected:
    void OnUpdate(float factor, bool isFinished) override { m_Shown = factor, m_IsFinished = isFinished; }
};

class UITweeners : public testing::Test {
protected:
    SceneObject& m_Object = World::Create("button");
    std::string m_Log;

    void SetUp() override { Time::FollowFrames(); }
    void TearDown() override {
        World::Clear();
        Time::Reset();
    }
    Action<> Note(const char* text) {
        return [this, text] { m_Log += text; };
    }
};

} // namespace

TEST_F(UITweeners, Styles) {
    struct Case {
        UITweener::Style style;
        bool forward;
        std::vector<float> shown; // after each frame of 0.4 s, of a play of one second
    };
    using enum UITweener::Style;
    for (const Case& c : {
             Case{Once, true, {0.4f, 0.8f, 1, 1}},
             Case{Once, false, {0, 0}},
             Case{Loop, true, {0.4f, 0.8f, 0.2f, 0.6f, 1, 0.4f}},
             Case{Loop, false, {0.6f, 0.2f, 0.8f}},
             Case{PingPong, true, {0.4f, 0.8f, 0.8f, 0.4f, 0, 0.4f}},
         }) {
        auto& tweener = m_Object.Add<Shown>();
        tweener.style = c.style;
        tweener.Play(c.forward);
        for (float shown : c.shown) {
            RunFrame(0.4);
            EXPECT_NEAR(tweener.m_Shown, shown, 2e-3f) << ToText(c.style) << c.forward;
        }
        EXPECT_EQ(tweener.Enabled(), c.style != Once);
        World::DestroyNow(&tweener);
    }
}

TEST_F(UITweeners, MethodsShapeTheProgress) {
    struct Case {
        UITweener::Method method;
        bool steeper;
        float at3, at8; // shown at 0.3 and 0.8
    };
    using enum UITweener::Method;
    auto& tweener = m_Object.Add<Shown>();
    for (const Case& c : {Case{Linear, false, 0.3f, 0.8f}, Case{EaseIn, false, 0.108993f, 0.690983f},
                          Case{EaseIn, true, 0.01188f, 0.477458f}, Case{EaseOut, false, 0.45399f, 0.951057f},
                          Case{EaseOut, true, 0.701874f, 0.997605f}, Case{EaseInOut, false, 0.148635f, 0.951365f},
                          Case{EaseInOut, true, 0.044185f, 0.995269f}, Case{BounceIn, false, 0.681165f, 0.94f},
                          Case{BounceOut, false, 0.069377f, 0.69726f}}) {
        tweener.method = c.method;
        tweener.steeperCurves = c.steeper;
        tweener.Sample(0.3f, false);
        EXPECT_NEAR(tweener.m_Shown, c.at3, 1e-4f) << ToText(c.method) << c.steeper;
        tweener.Sample(0.8f, false);
        EXPECT_NEAR(tweener.m_Shown, c.at8, 1e-4f) << ToText(c.method) << c.steeper;
    }
}

TEST_F(UITweeners, NotifyNearTheEndAndOnFinishing) {
    auto& tweener = UITweener::Begin<Shown>(m_Object, 1);
    tweener.delay = 0.5f;
    tweener.onMaxValue = Note("near ");
    tweener.onFinished += Note("there ");
    tweener.onFinished += [&] { m_Log += tweener.m_IsFinished && !tweener.Enabled() ? "over " : "early "; };
    for (int i = 0; i < 20; i++) RunFrame(0.1);
    EXPECT_EQ(m_Log, "near there over ");
    tweener.Play(false);
    for (int i = 0; i < 20; i++) RunFrame(0.1);
    EXPECT_EQ(tweener.m_Shown, 0);
    EXPECT_EQ(m_Log, "near there over there over ");
}

TEST_F(UITweeners, MayBeRestartedNearTheEnd) {
    auto& tweener = UITweener::Begin<Shown>(m_Object, 1);
    tweener.onMaxValue = [&] { UITweener::Begin<Shown>(m_Object, 1).onFinished += Note("second "); };
    for (int i = 0; i < 3; i++) RunFrame(0.6);
    EXPECT_EQ(m_Log, "");
    RunFrame(0.6);
    EXPECT_EQ(m_Log, "second ");
}

TEST_F(UITweeners, UseRealTimeByDefault) {
    auto& real = UITweener::Begin<Shown>(m_Object, 10);
    auto& scaled = UITweener::Begin<Shown>(World::Create("other"), 10);
    scaled.ignoreTimeScale = false;
    Time::SetScale(0);
    RunFrame(0.25);
    RunFrame(3); // a pause counts as a second
    EXPECT_NEAR(real.m_Shown, 0.125f, 1e-4f);
    EXPECT_EQ(scaled.m_Shown, 0);
}

TEST_F(UITweeners, ReverseAndReset) {
    auto& tweener = UITweener::Begin<Shown>(m_Object, 1);
    RunFrame(0.5);
    tweener.Toggle();
    EXPECT_EQ(tweener.direction(), -1);
    RunFrame(0.2);
    EXPECT_NEAR(tweener.m_Shown, 0.3f, 2e-3f);
    tweener.Reset();
    EXPECT_EQ(tweener.m_Shown, 1);
    m_Object.Add<ResetTween>().SetEnabled(false);
    tweener.duration = 2;
    EXPECT_EQ(tweener.amountPerDelta(), 0.5f);
}

TEST_F(UITweeners, WithoutADurationFinishImmediatelyOrInTheNextStep) {
    TweenRotationLinear::Begin(m_Object, 0, {0, 0, 540}, Note("turned "));
    EXPECT_EQ(m_Log, "turned ");
    EXPECT_NEAR(m_Object.LocalAngles().z, 180, 1e-3f);
    TweenPosition::Begin(m_Object, 0, {1, 2}, {0, 0}, Note("moved "), UITweener::Method::EaseOut,
                         TweenPositionType::Local);
    EXPECT_EQ(m_Log, "turned ");
    RunFrame(0.1);
    EXPECT_EQ(m_Log, "turned moved ");
    EXPECT_EQ(m_Object.LocalPosition(), Vector3(1, 2));
}

TEST_F(UITweeners, MoveTheirObjects) {
    SceneObject& parent = World::Create("parent");
    SceneObject& ignored = World::Create("label", &m_Object);
    parent.SetPosition({10, 0});
    parent.SetLocalAngles({0, 0, 90});
    m_Object.SetParent(&parent, Keep::Local);

    TweenPosition::Begin(m_Object, 1, {1, 0}, {3, 0}, {}, {}, TweenPositionType::Global);
    RunFrame(0.5);
    EXPECT_LT(Distance(m_Object.Position(), {2, 0}), 0.01f);

    m_Object.SetLocalAngles({0, 0, 350});
    TweenLocalRotation::Begin(m_Object, 1, {0, 0, 30});
    RunFrame(0.5);
    EXPECT_NEAR(m_Object.LocalAngles().z, 10, 0.1f);

    m_Object.SetLocalScale({});
    TweenScaleWithIgnore::Begin(m_Object, &ignored, 1, Vector3(4, 2, 1));
    EXPECT_EQ(ignored.LocalScale(), Vector3(1, 1, 1));
    RunFrame(0.5);
    EXPECT_LT(Distance(ignored.LocalScale(), {0.5f, 1, 2}), 0.01f);

    SceneObject& guest = World::Create("guest");
    TweenTransform::Begin(guest, 0.1f, &parent).parentWhenFinished = true;
    for (int i = 0; i < 3; i++) RunFrame(0.1);
    EXPECT_EQ(guest.Parent(), &parent);
    EXPECT_EQ(guest.LocalPosition(), Vector3());
}

} // namespace library
