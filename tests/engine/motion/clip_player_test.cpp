/*
 * Plays small JSON clips on a three-level tree, Root/Arm/Lamp, and checks the poses, events and
 * errors that result. The pose checks mostly read X(), Arm's local x, a single number that shows
 * which clip was applied, at what time and with what weight. RunFrame gets fixed frame lengths, so
 * each expected value can be worked out by hand. Read builds a clip for direct sampling, while Add
 * also hands it to the ClipPlayer on Root under a name.
 */
#include "engine/motion/clip_player.h"

#include "engine/basics/console.h"
#include "engine/basics/errors.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/objects/world.h"
#include "engine/play/frame.h"

#include <gtest/gtest.h>

namespace engine {

// Records the events that clips call on it.
class ClipListener : public Component {
public:
    std::string m_Heard;
    void Say(std::string text) { m_Heard += text + " "; }
    void Ring() { m_Heard += "ring "; }
    void End() { World::DestroyNow(&Host()); }
    void Operations(OperationList&) override;
};
OPERATIONS(ClipListener, Component, Say, Ring, End)

class ClipPlayer_ : public testing::Test {
protected:
    void SetUp() override {
        m_Root = &World::Create("Root");
        m_Arm = &World::Create("Arm", m_Root);
        m_Lamp = &World::Create("Lamp", m_Arm);
        m_Player = &m_Root->Add<ClipPlayer>();
    }
    void TearDown() override { World::Clear(); }

    static std::shared_ptr<Clip> Read(std::string text) { return Clip::Read(Json(std::move(text)).Root()); }
    void Add(const std::string& name, std::string text) {
        // The player is given a plain reference, so the fixture holds the clip for as long as the
        // player may use it.
        m_Clips.push_back(Read(std::move(text)));
        m_Player->Add(*m_Clips.back(), name);
    }
    float X() const { return m_Arm->LocalPosition().x; }

    SceneObject *m_Root, *m_Arm, *m_Lamp;
    ClipPlayer* m_Player;
    std::vector<std::shared_ptr<Clip>> m_Clips;
};

// x is ten times the time, so 0.25 s gives 2.5. The length of 1 s comes from the last key.
constexpr const char* SlideClip = R"({ "curves": { "Arm": { "x": [[0, 0], [1, 10, "linear"]] } } })";
constexpr const char* StayClip = R"({ "curves": { "Arm": { "x": 100 } } })";

TEST_F(ClipPlayer_, APathThatMatchesNothingIsReportedOnce) {
    ConsoleRecord console;
    Add("Kick", R"({ "curves": { "Arm/Leg": { "x": 1 }, "Arm": { "x": 2 } } })");
    m_Player->Play("Kick");
    m_Player->Play("Kick");
    EXPECT_EQ(console.Count("Root has no child \"Arm/Leg\"", Severity::Error), 1);
}

TEST_F(ClipPlayer_, EveryPropertyIsAnimatedAndOmittedChannelsAreKept) {
    auto& renderer = m_Lamp->Add<SpriteRenderer>();
    // The z of 5 must survive, because "at" is written with two numbers and sets x and y alone.
    m_Arm->SetLocalPosition({5, 5, 5});
    auto clip = Read(R"({ "curves": {
        "Arm":      { "at": [[0, [0, 0]], [1, [2, 4], "linear"]], "turn": [[0, 0], [1, 360, "linear"]], "scale": 2 },
        "Arm/Lamp": { "color": "#ff0000", "alpha": [[0, 1], [1, 0, "linear"]], "shown": [[0, true], [0.4, false]],
                      "active": [[0, true], [0.9, false]] } } })");
    EXPECT_EQ(clip->Length(), 1);
    // Halfway, the linear channels give (1, 2), 180 degrees and alpha 0.5. "shown" has passed its
    // key at 0.4, while "active" changes only at 0.9, where the exact time already counts.
    clip->Sample(*m_Root, 0.5f);
    EXPECT_EQ(m_Arm->LocalPosition(), Vector3(1, 2, 5));
    EXPECT_NEAR(m_Arm->LocalAngles().z, 180, 1e-3);
    EXPECT_EQ(m_Arm->LocalScale(), Vector3(2, 2, 1));
    EXPECT_EQ(renderer.m_Color, Color(1, 0, 0, 0.5f));
    EXPECT_FALSE(renderer.Enabled());
    EXPECT_TRUE(m_Lamp->ActiveSelf());
    clip->Sample(*m_Root, 0.9f);
    EXPECT_FALSE(m_Lamp->ActiveSelf());
}

TEST_F(ClipPlayer_, EasingsBetweenKeys) {
    struct Case {
        const char* way;
        float early, late;
    }; // the values after a quarter and after three quarters
    // With t as the part of the way between the keys, "in" is 10 * t² (0.625 at a quarter), "out"
    // is 10 * (1 - (1 - t)²) and "smooth" is 10 * (3t² - 2t³). "back" overshoots to 10.78 and must
    // return to 10; "jump" holds the first value until the next key.
    for (auto [way, early, late] : {Case{"smooth", 1.5625f, 8.4375f},
                                    {"linear", 2.5f, 7.5f},
                                    {"in", 0.625f, 5.625f},
                                    {"out", 4.375f, 9.375f},
                                    {"back", 8.59375f, 10.78125f},
                                    {"jump", 0, 0}}) {
        auto clip = Read(R"({ "curves": { "Arm": { "x": [[0, 0], [1, 10, ")" + std::string(way) + R"("]] } } })");
        clip->Sample(*m_Root, 0.25f);
        EXPECT_NEAR(X(), early, 1e-4) << way;
        clip->Sample(*m_Root, 0.75f);
        EXPECT_NEAR(X(), late, 1e-4) << way;
    }
}

TEST_F(ClipPlayer_, FileErrorsAreReportedWithTheirLine) {
    struct Case {
        const char *text, *fault;
    };
    for (auto [text, fault] :
         {Case{R"({ "curves": { "": { "spin": 1 } } })", "line 1: expected one of at, x"},
          {"{ \"curves\": { \"\": {\n\"turn\": [[0, 1], [0, 2]] } } }", "line 2: expected a later time"},
          {R"({ "curves": { "": { "at": [[0, [1, 2]], [1, 3]] } } })", "expected numbers for \"at\""},
          {R"({ "curves": { "": { "x": [[0, 1, "quick"]] } } })", "not \"quick\""},
          {R"({ "events": [[1]] })", "expected [seconds, \"Operation\"]"}}) {
        try {
            Read(text);
            ADD_FAILURE() << text;
        } catch (const FormatError& error) {
            EXPECT_NE(std::string(error.what()).find(fault), std::string::npos) << error.what();
        }
    }
}

TEST_F(ClipPlayer_, AOneShotShowsItsEndThenStopsAndCanRestart) {
    Add("Slide", SlideClip);
    m_Player->Play("Slide");
    RunFrame(0.25);
    EXPECT_FLOAT_EQ(X(), 2.5f);
    // The time reaches 1.15, past the end at 1. That frame shows the last pose and the clip still
    // counts as playing; the frame after it stops the clip.
    for (int i = 0; i < 3; i++) RunFrame(0.3);
    EXPECT_FLOAT_EQ(X(), 10);
    EXPECT_TRUE(m_Player->IsPlaying("Slide"));
    RunFrame(0.1);
    EXPECT_FALSE(m_Player->IsPlaying());
    m_Arm->SetLocalPosition({7, 0}); // no longer animated
    RunFrame(0.1);
    EXPECT_FLOAT_EQ(X(), 7);
    m_Player->Play("Slide");
    RunFrame(0.1);
    EXPECT_FLOAT_EQ(X(), 1);

    for (int i = 0; i < 5; i++) RunFrame(0.25);
    m_Player->State("Slide")->SetTime(0.5f); // doesn't start it
    RunFrame(0.1);
    EXPECT_FLOAT_EQ(X(), 10);
    // Play keeps a time that was set while the clip was stopped: 0.5 + 0.1 gives x = 6.
    m_Player->Play("Slide");
    RunFrame(0.1);
    EXPECT_FLOAT_EQ(X(), 6);
}

TEST_F(ClipPlayer_, ACrossFadeBlendsIntoTheNewClipAndDisablesTheOldOne) {
    Add("Slide", SlideClip);
    Add("Stay", StayClip);
    m_Player->State("Slide")->m_Speed = 0;
    m_Player->CrossFade("Slide", 5); // no earlier clip, so no fade
    RunFrame(0.1);
    EXPECT_FLOAT_EQ(X(), 0);
    m_Player->CrossFade("Stay", 0.4f);
    // After a quarter of the fade the old clip's share is (1 - 0.25)² = 0.5625, and as its x is 0,
    // X() is 56.25 short of 100.
    RunFrame(0.1);
    EXPECT_NEAR(X(), 100 - 56.25f, 1e-3);
    // A second request must not restart the fade: 0.3 of 0.4 s leaves a share of (1 - 0.75)² =
    // 0.0625.
    m_Player->CrossFade("Stay", 0.4f); // already playing
    RunFrame(0.2);
    EXPECT_NEAR(X(), 100 - 6.25f, 1e-3);
    EXPECT_TRUE(m_Player->State("Slide")->Enabled());
    RunFrame(0.11);
    EXPECT_FALSE(m_Player->State("Slide")->Enabled());
    EXPECT_FLOAT_EQ(m_Player->State("Stay")->Weight(), 1);

    // Setting the time right after the start causes no jump.
    m_Player->CrossFade("Slide", 10);
    m_Player->State("Slide")->SetTime(1);
    // After 0.001 of the fade Slide's share is about 0.002. Its x is 10, so X() moves by about 90
    // * 0.002 = 0.18.
    RunFrame(0.01);
    EXPECT_NEAR(X(), 100, 0.3);
    m_Player->Play("Stay");

    // After a stop, a fade starts from the current pose.
    m_Player->Stop();
    m_Arm->SetLocalPosition({50, 0});
    m_Player->CrossFade("Stay", 0.2f);
    RunFrame(0.1);
    EXPECT_NEAR(X(), 100 - 12.5f, 1e-3);
}

TEST_F(ClipPlayer_, AQueuedClipStartsWhenTheCurrentOneEnds) {
    Add("Slide", SlideClip);
    Add("Stay", StayClip);
    m_Player->Play("Stay");
    m_Player->CrossFade("Slide", 0.1f);
    m_Player->Queue("Stay");
    // These frames end exactly at Slide's length of 1 s and still show its last pose; Stay takes
    // over in the next one.
    for (int i = 0; i < 4; i++) RunFrame(0.25);
    EXPECT_FLOAT_EQ(X(), 10);
    RunFrame(0.25);
    EXPECT_FLOAT_EQ(X(), 100);
}

// Doors and gauges use speed 0 and are moved by setting the time, with the ClipPlayer enabled only for that frame.
TEST_F(ClipPlayer_, ASetTimeIsAppliedInTheSameFrameAndKeptWhileDisabled) {
    m_Clips.push_back(Read(SlideClip));
    m_Player->m_Clip = m_Clips[0].get();
    m_Player->State()->m_Speed = 0;
    m_Player->SetEnabled(false);
    m_Player->State()->SetTime(0.3f);
    RunFrame(0.1);
    EXPECT_FLOAT_EQ(X(), 0);
    m_Player->SetEnabled(true); // plays automatically, from the time that was set
    RunFrame(0.1);
    EXPECT_FLOAT_EQ(X(), 3);

    struct Late : Component {
        ClipPlayer* m_Player = nullptr;
        void LateFrameStep() override { m_Player->State()->SetNormalizedTime(0.6f); }
    };
    // The late step sets the time, yet the same frame must show 0.6 * 10 = 6, so the pose has to
    // be applied after that step.
    m_Root->Add<Late>().m_Player = m_Player;
    RunFrame(0.1);
    EXPECT_FLOAT_EQ(X(), 6);

    m_Player->State()->SetTime(0.8f);
    m_Root->SetActive(false); // the pending pose is applied first
    EXPECT_FLOAT_EQ(X(), 8);
    m_Root->SetActive(true);
    EXPECT_FLOAT_EQ(m_Player->State()->Time(), 0.8f);
}

TEST_F(ClipPlayer_, StoppedOrNotAClipCanBeSampledAtOnce) {
    Add("Slide", SlideClip);
    m_Player->Play("Slide");
    for (int i = 0; i < 2; i++) RunFrame(0.25);
    m_Player->Stop();
    EXPECT_FLOAT_EQ(X(), 5);
    m_Player->State("Slide")->SetTime(0.2f);
    m_Player->Sample();
    EXPECT_FLOAT_EQ(X(), 2);
    EXPECT_FALSE(m_Player->IsPlaying());
    m_Player->Play("Slide");
    m_Player->Rewind();
    m_Player->Sample();
    EXPECT_FLOAT_EQ(X(), 0);
}

TEST_F(ClipPlayer_, EventsAreCalledOncePerLoopHoweverLongAFrameTakes) {
    auto& listener = m_Root->Add<ClipListener>();
    Add("Loop", R"({ "loop": true, "length": 0.1, "events": [[0, "Ring"], [0.05, "Say", "hm"]] })");
    Add("Once", R"({ "length": 1, "events": [[0, "Say", "start"], [1, "Say", "finish"], [0.5, "Nowhere"]] })");
    m_Player->Play("Loop");
    // A frame covers the times from its start up to, but not including, its end. From 0 to 0.05,
    // "Ring" at 0 is called and "Say" at 0.05 is left to the next frame.
    RunFrame(0.05);
    EXPECT_EQ(std::exchange(listener.m_Heard, ""), "ring ");
    RunFrame(0.2);
    EXPECT_EQ(std::exchange(listener.m_Heard, ""), "hm ring hm ring ");
    // Backwards, the start counts and the end doesn't either: from 0.25 down to 0.15, hm is met at
    // once and ring at 0.2, while the hm at 0.15 waits.
    m_Player->State("Loop")->m_Speed = -1;
    RunFrame(0.1);
    EXPECT_EQ(std::exchange(listener.m_Heard, ""), "hm ring ");
    // The second frame ends at 0.25 without covering it, so the event is called by the third
    // frame, which starts there.
    Add("Ends", R"({ "loop": true, "length": 0.25, "events": [[0.25, "Ring"]] })");
    m_Player->Play("Ends");
    for (const char* heard : {"", "", "ring ", "", "ring "}) { // every second frame ends exactly with a loop
        RunFrame(0.125);
        EXPECT_EQ(std::exchange(listener.m_Heard, ""), heard);
    }

    ConsoleRecord log;
    for (int pass = 0; pass < 2; pass++) {
        m_Player->Play("Once");
        for (int i = 0; i < 6; i++) RunFrame(0.25);
        EXPECT_EQ(std::exchange(listener.m_Heard, ""), "start finish ");
    }
    EXPECT_EQ(log.Count("Nowhere"), 1);

    m_Player->Play("Once");
    // The frame leads from -1 to -0.75, or from 2 back to 1.75, so neither "start" at 0 nor
    // "finish" at 1 is passed.
    for (auto [time, speed] : {std::pair(-1.0f, 1.0f), {2.0f, -1.0f}}) { // starts beyond an end
        m_Player->State("Once")->SetTime(time);
        m_Player->State("Once")->m_Speed = speed;
        RunFrame(0.25);
        EXPECT_EQ(std::exchange(listener.m_Heard, ""), "") << time;
    }
}

TEST_F(ClipPlayer_, AnEventMayDestroyItsOwnObject) {
    m_Root->Add<ClipListener>();
    // Both events are due at time 0. "End" destroys Root, and with it the player and the listener,
    // before "Ring" has its turn.
    Add("Last", R"({ "length": 1, "events": [[0, "End"], [0, "Ring"]] })");
    m_Player->Play("Last");
    Ref<SceneObject> root = m_Root;
    RunFrame(0.1);
    EXPECT_FALSE(root);
}

TEST_F(ClipPlayer_, AClipCanBeRemoved) {
    Add("Stay", StayClip);
    m_Player->Play("Stay");
    RunFrame(0.1);
    EXPECT_FLOAT_EQ(X(), 100);
    m_Player->Remove("Stay");
    m_Clips.clear();
    RunFrame(0.1);
    EXPECT_FALSE(m_Player->Has("Stay"));
}

TEST_F(ClipPlayer_, ACrossFadeIntoAShorterClipReachesItsLastPose) {
    Add("Stay", StayClip);
    Add("Nod", R"({ "curves": { "Arm": { "x": [[0, 0], [0.1, 10]] } } })");
    m_Player->Play("Stay");
    RunFrame(0.02);
    m_Player->CrossFade("Nod", 0.4f);
    // Nod ends after 0.1 s but the fade takes 0.4 s. Nod has to hold its last pose until its
    // weight is full, or x would be left between 100 and 10.
    for (int i = 0; i < 25; i++) RunFrame(0.02);
    EXPECT_FLOAT_EQ(X(), 10);
    m_Arm->SetLocalPosition({3, 0}); // afterwards the ClipPlayer leaves the object alone
    RunFrame(0.02);
    EXPECT_FLOAT_EQ(X(), 3);
}

} // namespace engine
