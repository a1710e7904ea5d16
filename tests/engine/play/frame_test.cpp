/*
 * Runs a single frame in which a component, its routines and a task append words to one shared
 * string, then compares that string with the expected order of the phases.
 */
#include "engine/play/frame.h"

#include "engine/basics/time.h"
#include "engine/drawing/camera.h"
#include "engine/objects/world.h"
#include "engine/tasks/task.h"

#include <gtest/gtest.h>

namespace engine {

static std::string g_Calls;

// Records every phase that it takes part in.
class Witness : public Component {
public:
    void FirstFrameStep() override { g_Calls += "first "; }
    void PhysicsStep() override { g_Calls += "physics "; }
    void FrameStep() override { g_Calls += "frame "; }
    void MotionStep() override { g_Calls += "motion "; }
    void LateFrameStep() override { g_Calls += "late "; }
    void BeforeRenderStep() override { g_Calls += "render "; }
    void DestroyStep() override { g_Calls += "destroyed"; }
};

static Routine RecordAfter(Wait wait, const char* phase) {
    // Waits again after it was resumed, so a phase that comes twice in a frame is recorded twice.
    for (;;) {
        co_yield wait;
        g_Calls += phase;
    }
}
static Task<> RecordAfterTimeUpdate() {
    co_await AfterTimeUpdate();
    g_Calls += "clocks ";
}

TEST(Frame, RunsItsPhasesInOrder) {
    Time::Reset();
    SceneObject& object = World::Create("Camera");
    object.Add<Camera>();
    auto& witness = object.Add<Witness>();
    // The routines start in another order than their phases come, so the recorded order is that of
    // RunFrame.
    witness.StartRoutine(RecordAfter(EndOfFrame, "end-of-frame "));
    witness.StartRoutine(RecordAfter(NextPhysicsStep, "after-physics "));
    witness.StartRoutine(RecordAfter(NextFrame, "after-frame "));
    RecordAfterTimeUpdate().Forget();
    // Destruction waits for the end of the frame: the component still goes through the other
    // phases before its DestroyStep.
    World::Destroy(&witness);
    // Long enough for two physics steps, hence the repeated pair in the expected string.
    RunFrame(0.045);
    EXPECT_EQ(g_Calls, "clocks first physics after-physics physics after-physics frame after-frame motion late render "
                       "end-of-frame destroyed");
    World::Clear();
}

} // namespace engine
