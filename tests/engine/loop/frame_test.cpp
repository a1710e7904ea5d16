/*
 * Runs a single frame and compares the order in which a component's steps, its waiting routines
 * and an awaiting task get their turn. All of them append to one string, so the expected text is
 * the order of the phases.
 */
#include "engine/loop/frame.h"

#include "engine/drawing/camera.h"
#include "engine/loop/task.h"
#include "engine/objects/world.h"

#include <gtest/gtest.h>

namespace engine {

static std::string g_Told;

// Records every phase that it takes part in.
class Witness : public Component {
public:
    void FirstFrameStep() override { g_Told += "first "; }
    void PhysicsStep() override { g_Told += "physics "; }
    void FrameStep() override { g_Told += "frame "; }
    void MotionStep() override { g_Told += "motion "; }
    void LateFrameStep() override { g_Told += "late "; }
    void BeforeRenderStep() override { g_Told += "render "; }
    void DestroyStep() override { g_Told += "destroyed"; }
};

// Yields before it writes, so the first entry comes from the phase waited for and not from the
// start of the routine.
static Routine TellAfter(Wait wait, const char* phase) {
    for (;;) {
        co_yield wait;
        g_Told += phase;
    }
}
static Task<> TellAfterTimeUpdate() {
    co_await AfterTimeUpdate();
    g_Told += "clocks ";
}

TEST(Frame, RunsItsPhasesInOrder) {
    SceneObject& object = World::Create("Camera");
    object.Add<Camera>();
    auto& witness = object.Add<Witness>();
    witness.StartRoutine(TellAfter(EndOfFrame, "end-of-frame "));
    witness.StartRoutine(TellAfter(NextPhysicsStep, "after-physics "));
    witness.StartRoutine(TellAfter(NextFrame, "after-frame "));
    TellAfterTimeUpdate().Forget();
    // Destruction waits for the end of the frame, so the witness still takes part in every phase
    // before it.
    World::Destroy(&witness);
    // Long enough for two physics steps, each followed by its routines.
    RunFrame(0.045);
    EXPECT_EQ(g_Told, "clocks first physics after-physics physics after-physics frame after-frame motion late render "
                      "end-of-frame destroyed");
    World::Clear();
}

} // namespace engine
