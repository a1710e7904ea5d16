/*
 * Checks the order in which components get their steps while objects are created, copied, moved
 * and destroyed, often from inside one of those steps. Scribe writes each step to the shared g_Log
 * and then runs m_Also, which a test uses to interfere at that moment. Taken returns the log and
 * empties it, so an expectation covers just what happened since the last call. The later tests do
 * the same for routines, driving time and the frame phases by hand.
 */
#include "engine/objects/world.h"

#include "engine/basics/console.h"
#include "engine/basics/errors.h"
#include "engine/basics/time.h"
#include "engine/objects/asset.h"

#include <gtest/gtest.h>

namespace engine {

static std::string g_Log;

// Records its steps as "name:step ".
class Scribe : public Component {
public:
    // "?" stands for the host's name, so a copy logs itself as "a(Clone)" and not under a name
    // copied from the original.
    std::string m_Name = "?";
    Ref<Scribe> m_Friend;
    Refs<SceneObject> m_Objects;
    std::function<void(const char*)> m_Also;

    void CreationStep() override { Note("create"); }
    void EnableStep() override { Note("enable"); }
    void DisableStep() override { Note("disable"); }
    void FirstFrameStep() override { Note("first"); }
    void FrameStep() override { Note("frame"); }
    void LateFrameStep() override { Note("late"); }
    void DestroyStep() override { Note("destroy"); }
    void Fields(FieldList&) override;

    void Note(const char* step) {
        g_Log += (m_Name == "?" ? Host().Name() : m_Name) + ":" + step + " ";
        if (m_Also) m_Also(step);
    }
};
FIELDS(Scribe, Component, m_Name, m_Friend, m_Objects)

class World_ : public testing::Test {
protected:
    // Clearing the world after the previous test ran disable and destroy steps, which wrote to the
    // log as well.
    void SetUp() override { g_Log.clear(); }
    void TearDown() override { World::Clear(); }
    static std::string Taken() { return std::exchange(g_Log, {}); }
    static SceneObject& Make(const char* name, SceneObject* parent = nullptr) {
        SceneObject& object = World::Create(name, parent);
        object.Add<Scribe>();
        return object;
    }
};

TEST_F(World_, ACopyIsCreatedWholeBeforeItIsEnabledAndBeforeTheCallReturns) {
    SceneObject& original = Make("a");
    Make("b", &original).SetActive(false);
    Make("c", &original);
    Taken();
    // The whole tree gets its creation steps before the first enable step. The inactive b gets
    // neither until it is first activated.
    SceneObject& copy = World::Copy(original);
    EXPECT_EQ(Taken(), "a(Clone):create c:create a(Clone):enable c:enable ");
    copy.Child(0)->SetActive(true);
    EXPECT_EQ(Taken(), "b:create b:enable ");
    copy.SetActive(false);
    copy.SetActive(true);
    EXPECT_EQ(Taken(), "a(Clone):disable b:disable c:disable a(Clone):enable b:enable c:enable ");
}

TEST_F(World_, ReferencesInsideACopiedTreeAreRemappedAndOthersAreKept) {
    SceneObject& outside = Make("outside");
    SceneObject& original = Make("a");
    SceneObject& child = Make("b", &original);
    original.Get<Scribe>()->m_Friend = child.Get<Scribe>();
    original.Get<Scribe>()->m_Objects = {&child, &outside};
    // Copying a component copies its object with all children and returns the matching component
    // of the copy.
    Scribe& copy = World::Copy(*original.Get<Scribe>());
    EXPECT_EQ(copy.m_Friend.Get(), copy.Host().Child(0)->Get<Scribe>());
    EXPECT_EQ(copy.m_Objects[0].Get(), copy.Host().Child(0));
    EXPECT_EQ(copy.m_Objects[1].Get(), &outside);
}

TEST_F(World_, FirstFrameStepsComeOnceBeforeTheFirstFrameStep) {
    Make("a");
    Taken();
    World::StepLateFrame();
    World::StepFrame();
    World::StepFrame();
    EXPECT_EQ(Taken(), "a:late a:first a:frame a:frame ");
}

TEST_F(World_, AFirstFrameStepCanRunTheOtherPendingOnes) {
    Make("a").Get<Scribe>()->m_Also = [](const char* step) {
        // The inner call runs b's step but not a's own again, so it can't recurse; the outer call
        // then finds nothing left to do.
        if (std::string(step) == "first") World::RunFirstFrameSteps(), g_Log += "asked ";
    };
    Make("b");
    Taken();
    World::RunFirstFrameSteps();
    EXPECT_EQ(Taken(), "a:first b:first asked ");
}

TEST_F(World_, AComponentEnabledDuringAPhaseStepsFromTheNextPhaseOn) {
    SceneObject& a = Make("a");
    a.Get<Scribe>()->m_Also = [](const char* step) {
        if (std::string(step) == "frame" && !World::Find("b")) Make("b");
    };
    Taken();
    World::StepFrame();
    EXPECT_EQ(Taken(), "a:first a:frame b:create b:enable ");
    // b has missed the frame phase in which it was made but takes part in this one. Its
    // first-frame step waits for the next StepFrame, so here "late" comes before "first".
    World::StepLateFrame();
    World::StepFrame();
    EXPECT_EQ(Taken(), "a:late b:late b:first a:frame b:frame ");
}

TEST_F(World_, DestroyWaitsForTheEndOfTheFrameAndDestroyNowDoesNot) {
    Ref<SceneObject> later = &Make("later"), now = &Make("now");
    Taken();
    World::Destroy(later);
    World::DestroyNow(now);
    // Destroy has only marked this object: until EndFrame it can still be found and its Ref is
    // valid.
    EXPECT_TRUE(later);
    EXPECT_FALSE(now);
    EXPECT_THROW(now->Name(), NullReferenceError);
    EXPECT_EQ(World::Find("now"), nullptr);
    EXPECT_EQ(World::Find("later"), later.Get());
    EXPECT_EQ(Taken(), "now:disable now:destroy ");
    World::EndFrame();
    EXPECT_FALSE(later);
    EXPECT_EQ(Taken(), "later:disable later:destroy ");
}

TEST_F(World_, AComponentCanDestroyItselfAndOthersInsideItsOwnStep) {
    for (const char* name : {"a", "b", "c"}) Make(name);
    World::Find("a")->Get<Scribe>()->m_Also = [](const char* step) {
        if (std::string(step) != "frame") return;
        // b is removed before its turn and a while its own step is running. The phase must still
        // go on to c, and the next frame must meet neither of them.
        World::DestroyNow(World::Find("b"));
        World::DestroyNow(World::Find("a"));
    };
    World::StepFrame();
    Taken();
    World::StepFrame();
    EXPECT_EQ(Taken(), "c:frame ");
}

TEST_F(World_, AnythingAddedInADestroyStepIsDestroyedWithTheObject) {
    SceneObject& object = Make("a");
    object.Get<Scribe>()->m_Also = [&object](const char* step) {
        if (std::string(step) != "destroy") return;
        // Each new child appears while its parent is already being destroyed. Destruction has to
        // repeat until no child is left, and each of them goes through all four steps.
        Make("b", &object).Get<Scribe>()->m_Also = [&object](const char* last) {
            if (std::string(last) == "destroy") Make("c", &object);
        };
    };
    Taken();
    World::DestroyNow(&object);
    EXPECT_EQ(Taken(),
              "a:disable a:destroy b:create b:enable b:disable b:destroy c:create c:enable c:disable c:destroy ");
}

TEST_F(World_, ADestroyStepCanDestroyTheParent) {
    SceneObject& parent = Make("parent");
    SceneObject& object = Make("a", &parent);
    Make("b", &object);
    object.Get<Scribe>()->m_Also = [&parent](const char* step) {
        // Destroying the parent from here reaches a and b a second time, yet each of them must get
        // its disable and destroy steps just once.
        if (std::string(step) == "destroy") World::DestroyNow(&parent);
    };
    Taken();
    World::DestroyNow(&object);
    EXPECT_EQ(Taken(), "a:disable b:disable a:destroy parent:disable parent:destroy b:destroy ");
}

TEST_F(World_, NothingLeavesAnObjectThatIsBeingDestroyed) {
    for (std::string_view last : {"disable", "destroy"}) {
        ConsoleRecord console;
        SceneObject& box = Make("box");
        Ref<SceneObject> toy = &Make("toy", &box);
        box.Get<Scribe>()->m_Also = [&](const char* step) {
            // last is a string_view, so this compares the text and not the pointers. The move is
            // refused with a message, and toy goes down with box.
            if (step == last) toy->SetParent(nullptr);
        };
        World::DestroyNow(&box);
        EXPECT_EQ(console.Count("toy is being destroyed with box"), 1);
        EXPECT_FALSE(toy);
        EXPECT_FALSE(World::Find("toy"));
    }
}

TEST_F(World_, NeverActiveMeansNeverCreatedAndNeverDestroyed) {
    SceneObject& parent = World::Create("parent");
    parent.SetActive(false);
    SceneObject& child = Make("child", &parent);
    World::DestroyNow(&child);
    EXPECT_EQ(Taken(), "");
}

TEST_F(World_, AnExceptionEndsOnlyItsOwnStepAndIsLogged) {
    ConsoleRecord console;
    // m_Also is set after Make, so creation and enabling pass without a throw. The first-frame
    // step and the frame step each throw once, which makes two messages.
    Make("a").Get<Scribe>()->m_Also = [](const char*) { throw InvalidOperationError("no luck"); };
    Make("b");
    World::StepFrame();
    EXPECT_NE(Taken().find("b:frame"), std::string::npos);
    EXPECT_EQ(console.Count("no luck (a (Scribe))", Severity::Exception), 2);
}

TEST_F(World_, ARefMadeAfterDestructionIsNull) {
    SceneObject& object = World::Create("a");
    World::DestroyNow(&object);
    EXPECT_FALSE(Ref<SceneObject>(&object));
}

TEST_F(World_, AComponentAddedToADestroyedObjectGetsNoSteps) {
    SceneObject &object = Make("a"), &other = Make("other");
    // The calls below still use the reference, so the object's memory has to outlast DestroyNow.
    // Attaching anything to it, or it to anything, throws; the other calls have no effect on the
    // log.
    World::DestroyNow(&object);
    Taken();
    object.SetActive(false);
    object.SetActive(true);
    object.Add<Scribe>();
    EXPECT_THROW(Make("b", &object), NullReferenceError);
    EXPECT_THROW(World::Copy(other, &object), NullReferenceError);
    EXPECT_THROW(other.SetParent(&object), NullReferenceError);
    EXPECT_THROW(object.SetParent(&other), NullReferenceError);
    World::EndFrame();
    World::StepFrame();
    EXPECT_EQ(Taken(), "other:first other:frame ");
}

TEST_F(World_, ADestroyStepCanUnloadItsOwnScene) {
    World::Create("kept");
    for (bool isUnloading : {false, true}) {
        Scene& room = World::AddScene("Room");
        World::SetTargetScene(room);
        SceneObject& object = Make("a");
        Make("b");
        // Unloading starts inside a's destruction, and in the second pass that is itself part of
        // unloading the same room. Either way b is destroyed once, and just the scene that holds
        // "kept" remains.
        object.Get<Scribe>()->m_Also = [&room](const char* step) {
            if (std::string(step) == "destroy") World::UnloadScene(room);
        };
        Taken();
        if (isUnloading)
            World::UnloadScene(room);
        else
            World::DestroyNow(&object);
        EXPECT_EQ(Taken(), "a:disable a:destroy b:disable b:destroy ");
        EXPECT_EQ(World::Scenes().size(), 1u);
    }
}

struct Paper : Asset {
    ~Paper() override { g_Log += "burnt "; }
};

TEST_F(World_, AnAssetMadeByCodeIsFreedWithTheFrameThatDestroysIt) {
    Ref<Paper> paper = new Paper;
    // The Ref is empty at once, but the destructor has to wait for EndFrame.
    World::DestroyNow(paper);
    EXPECT_FALSE(paper);
    EXPECT_EQ(Taken(), "");
    World::EndFrame();
    EXPECT_EQ(Taken(), "burnt ");
}

static Routine Count(int* steps) {
    for (;;) {
        ++*steps;
        co_yield NextFrame;
    }
}
static Routine Outer(int* steps) {
    co_yield Seconds(0.05f);
    ++*steps;
    co_yield EndOfFrame;
    ++*steps;
}

// As a local of a routine it is destroyed with the routine, so m_AtEnd shows when a suspended
// routine was ended.
struct Caller {
    std::function<void()> m_AtEnd;
    ~Caller() { m_AtEnd(); }
};
static Routine Hold(std::function<void()> atEnd) {
    Caller caller{std::move(atEnd)};
    co_yield NextFrame;
}

TEST_F(World_, ALocalOfAStoppedRoutineMayStopItToo) {
    Scribe& scribe = *Make("a").Get<Scribe>();
    int ends = 0;
    // Stopping destroys the local, which calls StopRoutines again in the middle of the first call.
    // The routine must still end just once.
    scribe.StartRoutine(Hold([&] { ends++, scribe.StopRoutines(); }));
    scribe.StopRoutines();
    EXPECT_EQ(ends, 1);
}

static Routine StopItself(Scribe* scribe) {
    scribe->StopRoutines();
    co_return;
}
static Routine CountAround(Scribe* scribe, int* steps) {
    // The inner routine stops all routines of the scribe, including this one, which is waiting for
    // it. This one still runs on to its next yield and ends there, so steps becomes 1 and not 2.
    co_yield StopItself(scribe);
    ++*steps;
    co_yield NextFrame;
    ++*steps;
}

TEST_F(World_, ARoutineThatAnInnerOneStopsEndsWithItsStep) {
    Scribe& scribe = *Make("a").Get<Scribe>();
    int steps = 0;
    RoutineHandle run = scribe.StartRoutine(CountAround(&scribe, &steps));
    EXPECT_FALSE(run.Running());
    Time::Advance(1 / 60.0), Routines::StepFrame();
    EXPECT_EQ(steps, 1);
}

TEST_F(World_, RoutinesStartedUnderANameEndTogether) {
    Scribe& scribe = *Make("a").Get<Scribe>();
    std::string ended;
    scribe.StartRoutine(Hold([&] { ended += "blink "; }), "blink");
    scribe.StartRoutine(Hold([&] { ended += "nod "; }), "nod");
    scribe.StartRoutine(Hold([&] { ended += "blink "; }), "blink");
    scribe.StopRoutines("blink");
    EXPECT_EQ(ended, "blink blink ");
    // Ends "nod" while the captured string still exists; otherwise TearDown would run its callback
    // after the string is gone.
    scribe.StopRoutines();
}

TEST_F(World_, ADisableStepMayActivateItsObjectAgain) {
    SceneObject& object = Make("a");
    Scribe& scribe = *object.Get<Scribe>();
    int before = 0, after = 0;
    scribe.StartRoutine(Count(&before));
    scribe.m_Also = [&](const char* step) {
        // The object is active again before its deactivation has finished. The old routine must
        // stay stopped at 1, while the one started by the new enable step has to survive and count
        // to 2.
        if (step == std::string_view("disable")) object.SetActive(true);
        if (step == std::string_view("enable")) scribe.StartRoutine(Count(&after));
    };
    object.SetActive(false);
    Time::Advance(1 / 60.0), Routines::StepFrame();
    EXPECT_EQ(before, 1);
    EXPECT_EQ(after, 2);
    // The callback refers to locals of this test, and TearDown would call it once more after they
    // are gone.
    scribe.m_Also = nullptr;
}

TEST_F(World_, ClearingAlsoEndsRoutinesThatTheLastStepsStarted) {
    bool ended = false;
    Make("a").Get<Scribe>()->m_Also = [&ended](const char* step) {
        if (step == std::string_view("destroy")) Routines::StartFree(Hold([&ended] { ended = true; }));
    };
    World::Clear();
    EXPECT_TRUE(ended);
}

struct Distant {
    virtual ~Distant() = default;
};
struct Bulky : Component {
    char m_Bulk[40000];
};
// Bulky comes first and pushes Distant more than 40000 bytes into the object. Bulky itself lies at
// the start and can still be found.
struct FarReaching : Bulky, Distant {};

TEST_F(World_, AnInterfaceTooFarIntoAClassIsAnError) {
    SceneObject& object = World::Create("a");
    object.Add<FarReaching>();
    EXPECT_TRUE(object.Get<Bulky>());
    EXPECT_THROW(object.Get<Distant>(), InvalidOperationError);
}

TEST_F(World_, RoutinesStepOnceAFrameAndStopWhenTheirObjectIsDeactivated) {
    SceneObject& object = Make("a");
    int steps = 0;
    RoutineHandle run = object.Get<Scribe>()->StartRoutine(Count(&steps));
    EXPECT_EQ(steps, 1);
    auto frame = [] { Time::Advance(1 / 60.0), Routines::StepFrame(), Routines::StepEndOfFrame(); };
    frame();
    object.Get<Scribe>()->SetEnabled(false);
    // Disabling the component doesn't stop its routine, so the count goes from 2 to 3;
    // deactivating the object does.
    frame();
    EXPECT_EQ(steps, 3);
    object.SetActive(false);
    EXPECT_FALSE(run.Running());
    EXPECT_FALSE(object.Get<Scribe>()->StartRoutine(Count(&steps)).Running());
    object.SetActive(true);
    steps = 0;
    object.Get<Scribe>()->StartRoutine(Outer(&steps));
    // Three frames of 1/60 s make 0.05 s, but 0.05f is slightly more than that, so the wait ends
    // in the fourth frame. Both counts fall in that frame, because EndOfFrame is reached within
    // it.
    for (int i = 0; i < 3; i++) frame();
    EXPECT_EQ(steps, 0);
    frame();
    EXPECT_EQ(steps, 2);
}

} // namespace engine
