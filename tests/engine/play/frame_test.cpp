#include "engine/play/frame.h"

#include "engine/drawing/camera.h"
#include "engine/loop/task.h"
#include "engine/objects/world.h"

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

static Routine TellAfter(Wait wait, const char* phase) {
    for (;;) {
        co_yield wait;
        g_Calls += phase;
    }
}
static Task<> TellAfterTimeUpdate() {
    co_await AfterTimeUpdate();
    g_Calls += "clocks ";
}

TEST(Frame, RunsItsPhasesInOrder) {
    SceneObject& object = World::Create("Camera");
    object.Add<Camera>();
    auto& witness = object.Add<Witness>();
    witness.StartRoutine(TellAfter(EndOfFrame, "end-of-frame "));
    witness.StartRoutine(TellAfter(NextPhysicsStep, "after-physics "));
    witness.StartRoutine(TellAfter(NextFrame, "after-frame "));
    TellAfterTimeUpdate().Forget();
    World::Destroy(&witness);
    RunFrame(0.045);
    EXPECT_EQ(g_Calls, "clocks first physics after-physics physics after-physics frame after-frame motion late render "
                       "end-of-frame destroyed");
    World::Clear();
}

} // namespace engine
