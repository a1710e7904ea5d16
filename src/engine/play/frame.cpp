#include "engine/play/frame.h"

#include "engine/basics/time.h"
#include "engine/data/scene_load.h"
#include "engine/drawing/drawing.h"
#include "engine/interface/interface.h"
#include "engine/motion/clip_player.h"
#include "engine/objects/routine.h"
#include "engine/objects/world.h"
#include "engine/outside/web_request.h"
#include "engine/tasks/task.h"
#include "engine/touch/touches.h"

namespace engine {

void RunFrame(double realDelta) {
    // 1. The clocks advance; finished scene loads and web requests are processed; waiting tasks resume.
    Time::Advance(realDelta);
    SceneLoads::Step();
    WebRequest::StepAll();
    StepTimeUpdate();

    // 2. This frame's touches are collected and dispatched.
    Touches::TakeFrame();
    Interface::TakeTouches();

    // 3. Physics: zero, one or several steps.
    while (Time::TakePhysicsStep()) {
        World::StepPhysics();
        Routines::StepPhysics();
    }
    Time::EndPhysicsSteps();

    // 4. Every component's frame step.
    World::StepFrame();

    // 5. Routines whose wait is over.
    Routines::StepFrame();

    // 6. Clips, animators and particles advance.
    World::StepMotion();

    // 7. Late steps, after all movement.
    World::StepLateFrame();
    ClipPlayer::ShowChanges();

    // 8. The interface is laid out; cameras and renderers get their visibility steps, and the frame is drawn.
    Interface::Arrange();
    Drawing::Frame();

    // 9. Routines that wait for the end of the frame.
    Routines::StepEndOfFrame();

    // 10. Pending destructions are carried out.
    World::EndFrame();
}

} // namespace engine
