#include "library/futures/async.h"

#include "engine/basics/console.h"
#include "engine/objects/world.h"
#include "engine/play/frame.h"
#include "library/futures/async_helper_behaviour.h"
#include "library/futures/async_routines.h"
#include "library/futures/clock_test.h"
#include "library/futures/coroutine_interval.h"
#include "library/word_script.h"

#include <gtest/gtest.h>

#include <map>

namespace library {

namespace {

using namespace std::chrono_literals;

class ASyncTest : public ClockTest {
protected:
    Action<> Note(std::string text) {
        return [this, text] { m_Log += text; };
    }
    CoroutineFinishedOrStopped NoteEnd(std::string text) {
        return [this, text](bool finished) { m_Log += text + (finished ? "+" : "-"); };
    }
    // Returns a condition that logs `text`, and returns false on its `count`th call.
    std::function<bool()> Times(int count, std::string text) {
        return [this, count, text]() mutable { return m_Log += text, --count > 0; };
    }
    std::string m_Log;
};

// Scheduled actions are lower-case letters that log when they run. "+a0" schedules one for this frame or that many
// frames later, "-a" cancels it, "|" runs a frame. A reaction is the script that an action runs; "!" throws.
class ScheduleScript final : public WordScript {
public:
    explicit ScheduleScript(std::map<char, std::string> reactions)
        : m_Reactions(std::move(reactions)) {}

private:
    void Do(const std::string& word) override {
        if (word == "|") return RunFrame(0.1), void(m_Log += "|");
        char name = word[1];
        if (word[0] == '-') return m_Scheduled[name]->Dispose();
        auto run = [this, name] {
            m_Log += name;
            Run(m_Reactions[name]);
        };
        m_Scheduled[name] = ASync::AfterXFrames(word[2] - '0', run);
    }
    std::map<char, std::string> m_Reactions;
    std::map<char, Disposable> m_Scheduled;
};

} // namespace

TEST_F(ASyncTest, RunsScheduledActionsByTheRules) {
    struct Case {
        const char* name;
        std::map<char, std::string> reactions;
        const char* script;
        const char* log;
        int errors = 0;
    };
    const Case cases[] = {
        {"in their frame", {}, "+a0 +b1 +c2 | |", "ab|c|"},
        {"the last action replaces the one that has run", {}, "+a1 +b1 +c1 |", "acb|"},
        {"actions that aren't due stay", {}, "+a3 +b1 +c1 | | |", "bc||a|"},
        {"cancelled twice", {}, "+a1 +b1 -a -a | -b |", "b||"},
        {"added for this frame", {{'a', "+c0"}}, "+a1 +b1 |", "acb|"},
        {"added for the next frame", {{'a', "+a1"}}, "+a1 | | |", "a|a|a|"},
        {"an exception doesn't stop the others", {{'a', "!"}}, "+a1 +b1 | |", "ab||", 1},
        {"an action cancels others", {{'b', "-a -c"}}, "+a2 +b1 +c1 +d1 | | |", "bd|||"},
        {"an action cancels itself", {{'b', "-b"}}, "+a2 +b1 +c1 +d1 | |", "bdc|a|"},
    };
    for (const Case& one : cases) {
        SCOPED_TRACE(one.name);
        ConsoleRecord console;
        EXPECT_EQ(ScheduleScript(one.reactions).Run(one.script), one.log);
        EXPECT_EQ(console.Errors(), one.errors);
        World::Clear();
    }
}

TEST_F(ASyncTest, EmitsFrameAndFocusEventsAndOutlivesScenes) {
    DisposableTracker tracker;
    World::AddScene("start");
    Scene& scene = World::AddScene("room");
    World::SetTargetScene(scene);
    Subscribe(ASync::onUpdate(), tracker, [this](Unit) { m_Log += "u"; });
    Subscribe(ASync::onLateUpdate(), tracker, [this](Unit) { m_Log += "l"; });
    Subscribe(ASync::hasFocus(), tracker, [this](bool focus) { m_Log += focus ? "f" : "-"; });
    Subscribe(ASync::onAppPause(), tracker, [this](bool paused) { m_Log += paused ? "p" : "r"; });
    World::UnloadScene(scene);
    Frames(1);
    World::NotifyFocus(false);
    World::NotifyPause(true);
    EXPECT_EQ(m_Log, "ful-p");
    tracker.Dispose();

    Ref<ASyncHelperBehaviour> old = &ASync::behaviour();
    Disposable lost = ASync::NextFrame(Note("lost"));
    World::DestroyNow(&old->Host());
    ASync::NextFrame(Note("n"));
    lost->Dispose();
    Frames(2);
    EXPECT_EQ(m_Log, "ful-pn");
}

TEST_F(ASyncTest, DelaysByEveryClock) {
    struct Case {
        TimeScale scale;
        float seconds;
        float speed; // of game time
        int frames;  // until it ends; 0 is within the call
    };
    const Case cases[] = {
        {TimeScale::Engine, 0, 1, 1},           {TimeScale::Engine, 0.25f, 1, 2},
        {TimeScale::Engine, 0.25f, 0.5f, 4},    {TimeScale::UnscaledTime, 0, 1, 0},
        {TimeScale::UnscaledTime, 0.25f, 0, 2}, {TimeScale::Realtime, -1, 1, 0},
        {TimeScale::Realtime, 0.25f, 0, 2},     {TimeScale::FixedTime, 0, 1, 0},
        {TimeScale::FixedTime, 0.25f, 0.5f, 5},
    };
    for (const Case& one : cases) {
        SCOPED_TRACE(ToText(static_cast<int>(one.scale)) + " " + ToText(one.seconds));
        Time::Reset();
        Time::SetScale(one.speed);
        ICoroutine delay = ASync::WithDelay(one.seconds, Note("."), nullptr, one.scale);
        int frames = 0;
        for (; IsRunning(delay) && frames < 20; frames++) Frames(1);
        EXPECT_EQ(frames, one.frames);
        EXPECT_EQ(std::exchange(m_Log, ""), ".");
    }
}

TEST_F(ASyncTest, StopsRoutinesAtTheirNextStep) {
    ICoroutine stopped = ASync::EveryFrame(Times(100, "s"));
    ICoroutine finished = ASync::EveryFrame(Times(2, "f"));
    ICoroutine stopsItself;
    stopsItself = ASync::EveryFrame([&] { return m_Log += "i", stopsItself.Dispose(), !IsRunning(stopsItself); });
    for (ICoroutine run : {stopped, finished, stopsItself}) OnComplete(run, NoteEnd("e"));
    ISubscription takenBack = OnComplete(stopped, NoteEnd("never"));
    EXPECT_TRUE(takenBack.Unsubscribe());
    Stop(stopped);
    EXPECT_TRUE(IsRunning(stopped));
    Frames(3);
    EXPECT_EQ(m_Log, "sfie-fe+ie-");
    EXPECT_EQ(finished.state(), CoroutineState::Finished);
    finished.AddOnFinish(NoteEnd("late"));
    stopped.AddOnFinish(NoteEnd("late"));
    EXPECT_EQ(m_Log, "sfie-fe+ie-late+late-");
}

TEST_F(ASyncTest, RoutinesEndSilentlyWithTheirComponent) {
    SceneObject& object = World::Create("host");
    ICoroutine turning = ASync::EveryFrame(object, Times(100, "t"));
    ICoroutine delay = ASync::WithDelay(0.2f, Note("never"), object.Get<ASyncHelperBehaviourEmpty>());
    OnComplete(turning, NoteEnd("never"));
    Frames(1);
    object.SetActive(false);
    Frames(5);
    EXPECT_EQ(m_Log, "tt");
    EXPECT_TRUE(IsRunning(turning) && IsRunning(delay));
    World::DestroyNow(&object);
    ASync::WithDelay(0.1f, Note("d"), Ref<Component>(object.Get<ASyncHelperBehaviourEmpty>()));
    Frames(2);
    EXPECT_EQ(m_Log, "ttd");
}

static Routine WaitFor(ICoroutine other, std::string& log) {
    co_yield other;
    log += "w";
    co_yield other;
    log += "w";
}

TEST_F(ASyncTest, ARoutineCanWaitForAnother) {
    ICoroutine other = ASync::EveryFrame(Times(3, "o"));
    ASync::StartCoroutine(WaitFor(other, m_Log));
    Frames(2);
    EXPECT_EQ(m_Log, "oooww");
}

TEST_F(ASyncTest, RepeatsInRealTime) {
    DisposableTracker tracker;
    Time::SetScale(0);
    ASync::EveryXSeconds(0.25f, Times(3, "a"));
    ASync::EveryXSecondsWithDelay(0.25f, Times(2, "b"));
    ASync::EveryXSeconds(0, Times(2, "c"));
    int events = 0;
    Subscribe(ASync::EveryXSeconds(0.25f, tracker), tracker, [&](Unit) { events++; });
    EXPECT_EQ(m_Log, "ac");
    Frames(3);
    EXPECT_EQ(m_Log, "accab");
    Frames(3);
    EXPECT_EQ(m_Log, "accabab");
    EXPECT_EQ(events, 3); // the first event was emitted before the subscription
    tracker.Dispose();
    Frames(6);
    EXPECT_EQ(events, 3);
}

TEST_F(ASyncTest, DisposingATrackerStopsItsRoutines) {
    DisposableTracker tracker;
    ASync::WithDelayTracked(0, Note("now"), tracker);
    EXPECT_EQ(tracker.trackedCount(), 0);
    ASync::WithDelayTracked(0.2f, Note("later"), tracker);
    ASync::OnUpdateTracked(Times(2, "u"), tracker);
    Frames(3);
    EXPECT_EQ(m_Log, "nowulateru");
    EXPECT_EQ(tracker.trackedCount(), 0);
    ASync::WithDelayTracked(0.2f, Note("never"), tracker);
    tracker.Dispose();
    Frames(3);
    EXPECT_EQ(m_Log, "nowulateru");
}

TEST_F(ASyncTest, CountsPhysicsSteps) {
    SceneObject& object = World::Create("host");
    ASync::WithDelayFixedUpdate(object, 0.0000005f, Note("now"));
    ASync::WithDelayFixedUpdate(object, 0.02f, Note("a"));
    Action<> cancel = ASync::WithDelayFixedUpdate(object, 0.1f, Note("never"));
    EXPECT_EQ(m_Log, "now");
    RunFrame(0.01);
    EXPECT_EQ(m_Log, "now");
    RunFrame(0.05); // several steps
    EXPECT_EQ(m_Log, "nowa");
    cancel();
    Frames(3);
    cancel();
    EXPECT_EQ(m_Log, "nowa");
}

TEST_F(ASyncTest, SpreadsWorkOverChunks) {
    struct Case {
        int items, n;
        const char* log;
    };
    for (Case one : {Case{4, 2, "0|12|3"}, {10, 5, "0|12|34|56|78|9"}, {3, 0, "0|1|2|"}, {2, 5, "0|1|"}, {0, 1, ""}}) {
        m_Log.clear();
        auto visit = [this](char item, int position) {
            m_Log += item;
            EXPECT_EQ(item - '0', position);
        };
        std::string items = std::string("0123456789").substr(0, one.items);
        ICoroutine run = ASync::StartCoroutine(ASync::OverNYieldInstructions(items, one.n, visit, NextFrame));
        while (IsRunning(run)) {
            m_Log += "|";
            Frames(1);
        }
        EXPECT_EQ(m_Log, one.log);
    }
}

// ---- time contexts

TEST_F(ASyncTest, RepeatsOnATimeContext) {
    TimeContext game = TimeContextU::default_;
    int left = 3;
    auto next = [&]() -> Option<TimeSpan> {
        m_Log += "n";
        return --left > 0 ? Option<TimeSpan>::Some(200ms) : None::_;
    };
    ICoroutine ends = Every(game, 100ms, next);
    ICoroutine stopped = EveryForever(
        game, [] { return 100ms; }, Note("s"));
    ICoroutine everyFrame = Every(
        TimeContextU::unscaledTime, [] { return 0ms; }, Times(3, "z"));
    ends.AddOnFinish(NoteEnd("e"));
    stopped.AddOnFinish(NoteEnd("e"));
    EXPECT_EQ(m_Log, "z");
    Frames(2);
    EXPECT_EQ(m_Log, "znszsz");
    stopped.Dispose();
    stopped.Dispose();
    EXPECT_EQ(m_Log, "znszsze-");
    Frames(5);
    EXPECT_EQ(m_Log, "znszsze-nne+");
    ends.AddOnFinish(NoteEnd("never"));
    EXPECT_EQ(m_Log, "znszsze-nne+");
}

static Routine Walk(float seconds, bool alwaysFinish, std::string& log) {
    for (float passed : CoroutineInterval(Duration(seconds), TimeScale::Engine, alwaysFinish)) {
        log += ToText(passed) + " ";
        co_yield NextFrame;
    }
}

TEST_F(ASyncTest, IntervalsYieldTheElapsedFraction) {
    struct Case {
        float seconds;
        bool alwaysFinish;
        const char* log;
    };
    for (Case one : {Case{0.25f, false, "0 0.5 1 "},
                     {0.25f, true, "0 0.5 1 "},
                     {0.2f, false, "0 0.625 "},
                     {0.2f, true, "0 0.625 1 "},
                     {0, false, "0 "},
                     {0, true, "0 "}}) {
        std::string log;
        ASync::StartCoroutine(Walk(one.seconds, one.alwaysFinish, log));
        Frames(5);
        EXPECT_EQ(log, one.log);
    }
    EXPECT_EQ(
        ToText(CoroutineInterval(TimeContextU::realTime, 0s, 1s, true)),
        "CoroutineInterval(timeContext: SceneBehaviourTimeContext, startTime: 0s, endTime: 1s, alwaysFinish: True)");
}

TEST_F(ASyncTest, MapsTimeScalesToClocks) {
    EXPECT_EQ(AsContext(TimeScale::Engine), TimeContextU::default_);
    EXPECT_THROW(AsContext(TimeScale(4)), OutOfRangeError);
    Time::SetScale(0.5f);
    Frames(3);
    EXPECT_FLOAT_EQ(Delta(TimeScale::Engine), 0.0625f);
    EXPECT_FLOAT_EQ(Delta(TimeScale::Realtime), 0.125f);
    EXPECT_DOUBLE_EQ(Now(TimeScale::Engine), 0.1875);
    EXPECT_EQ(TimeContextU::realTime->passedSinceStartup(), std::chrono::milliseconds(375));
}

} // namespace library
