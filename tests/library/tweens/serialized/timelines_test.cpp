#include "library/interface/toolkit_fixture.h"
#include "library/tweens/serialized/glido_manager_v2.h"
#include "library/tweens/serialized/tweener_components.h"

namespace library {

namespace {

using SerializedTimelines = ToolkitTest;
using enum GlidoManagerV2::Action;

GlidoManagerV2& Fader(SceneObject& rig) { return *rig.Find("Target")->Get<GlidoManagerV2>(); } // from 1 to 0.2 in 2 s
float Alpha(SceneObject& rig) { return rig.Get<AlphaGroup>(In::Below)->m_Alpha; }

TEST_F(SerializedTimelines, RecreatingStopsTheRunningManager) {
    SceneObject& rig = MakeRig();
    Fader(rig).Run(PlayForwards), Play(10);
    float stopped = Alpha(rig);
    EXPECT_LT(stopped, 1);
    Fader(rig).recreate(), Play(10);
    EXPECT_EQ(Alpha(rig), stopped);
}

TEST_F(SerializedTimelines, ANestedTimelineIsScaledReversedOrInstant) {
    const std::pair<std::string, float> cases[] = {{R"("_timeScale": 2)", 0.6f},
                                                   {R"("_reversed": true)", 0.4f},
                                                   {R"("_customDuration": true, "_duration": 4)", 0.9f},
                                                   {R"("_timeScale": 0)", 0.2f}};
    for (const auto& [fields, alpha] : cases) {
        SceneObject& rig = MakeRig();
        Set(*rig.Get<GlidoManagerV2>(),
            R"({"_timeline": {"_elements": [{"_startsAt": 0.25, "_element": {"$type": "tweeners.TweenManager", "_target": "Target", )" +
                fields + "}}]}}")
            .timeline()
            ->setTimePassed(0.75f);
        EXPECT_NEAR(Alpha(rig), alpha, 1e-4f) << fields;
    }
}

TEST_F(SerializedTimelines, ATurnAboutXPassesNinetyDegrees) {
    SceneObject& rig = MakeRig();
    SceneObject& card = *rig.Find("A");
    auto timeline = Set(*rig.Get<GlidoManagerV2>(), R"({"_timeline": {"_elements": [{"_element":
        {"$type": "tweeners.LocalRotationX", "_target": "A", "_start": -360, "_end": 360}}]}})")
                        .timeline();
    for (Vector3 tilt : {Vector3(), Vector3(0, 20, 30)}) {
        card.SetLocalAngles(tilt);
        for (int i = 0; i <= 60; i++) {
            timeline->setTimePassed(static_cast<float>(i) / 60);
            Vector3 expected = tilt + Vector3(12 * static_cast<float>(i) - 360, 0, 0), mark{1, 2, 3};
            EXPECT_LT((card.LocalRotation() * mark - Quaternion::FromAngles(expected) * mark).Length(), 1e-3f)
                << expected.x;
        }
    }
}

TEST_F(SerializedTimelines, AnElementWithoutTargetOrThatContainsItselfIsSkipped) {
    auto& manager = Set(*MakeRig().Get<GlidoManagerV2>(), R"({"_timeline": {"_elements": [
        {"_element": {"$type": "tweeners.TweenManager", "_target": "."}}, {"_element": {"$type": "tweeners.LocalScale"}}]}})");
    EXPECT_EQ(manager.timeline()->duration(), 0);
    ExpectErrors(2, "Skipping broken element");
}

TEST_F(SerializedTimelines, ComponentsArePlacedRelativeToTheOneBefore) {
    using enum SerializedTweenTimeline::Element::At;
    SceneObject& host = World::Create("Timeline");
    auto& tweener = Set(host.Add<Tweener_LocalScale>(), R"({"_targets": ["."], "_duration": 2})");
    auto& inner = host.Add<GlidoTimeline>();
    inner.timeline()._elements = {{"", AfterLastElement, 1, &tweener}};
    auto& reference = host.Add<TimelineReference>();
    reference._timeline = &inner;
    SerializedTweenTimeline outer;
    outer._elements = {{"", AfterLastElement, 0, &reference},
                       {"Intro", AfterLastElement, -0.5f, &tweener},
                       {"", WithLastElement, 0.25f, &tweener},
                       {"", SpecificTime, 4, &tweener}};
    std::vector<float> starts;
    for (const auto& effect : outer.timeline()->effects) starts.push_back(effect.startsAt);
    EXPECT_EQ(starts, (std::vector<float>{0, 2.5f, 2.75f, 4}));
    EXPECT_EQ(outer._elements[1].ToString(),
              "Intro | AfterLastElement - 0.5s: current + ((0, 0, 0) to (0, 0, 0)) over 2s with Linear on 1 targets");

    inner.timeline()._elements.push_back({"", AfterLastElement, 0, &reference});
    outer.invalidate();
    EXPECT_THROW(outer.timeline(), ArgumentError);
}

TEST_F(SerializedTimelines, ATweenerComponentMovesEachTargetByItsMode) {
    const std::tuple<std::string, float, float> cases[] = {
        {"Absolute", 5, 5}, {"Relative", 6, 8}, {"RelativeFromCreation", 7, 9}};
    for (const auto& [mode, a, b] : cases) {
        SceneObject& rig = MakeRig(); // A is at 2, B at 4
        Set(rig.Add<Tweener_LocalPosition>(),
            R"({"_targets": ["A", "B"], "_start": [1, 0, 0], "_end": [5, 0, 0], "_mode": ")" + mode + R"("})");
        Set(rig.Add<GlidoTimeline>(), R"({"_timeline": {"_elements": [{"_element": "."}]}})")
            .timeline()
            .timeline()
            ->setTimePassedToEnd();
        EXPECT_EQ(rig.Find("A")->LocalPosition().x, a) << mode;
        EXPECT_EQ(rig.Find("B")->LocalPosition().x, b) << mode;
    }
}

TEST_F(SerializedTimelines, AnEventIsInvokedOnlyInItsDirection) {
    SceneObject& rig = MakeRig();
    auto& event = Set(rig.Add<Callback_EngineEvent>(), R"({"_invokeOn": "Backward", "_onEvent": {"m_Calls": [
        {"m_Target": "Target:GlidoManagerV2", "m_Operation": "Run", "m_Text": "StopAndResetToEnd"}]}})");
    for (bool forwards : {true, false}) {
        event.elements().at(0)->setRelativeTimePassed({0, 0, forwards, true});
        EXPECT_FLOAT_EQ(Alpha(rig), forwards ? 1 : 0.2f);
    }
}

} // namespace

} // namespace library
