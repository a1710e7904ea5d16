/*
 * Turns taps on world-space buttons into floor rides and the opening of the map. The floor buttons
 * start a routine that waits for the end of the frame before it calls CameraControll, while the
 * map button acts at once through the current gameplay state.
 */
#include "game/world/buttons/game_buttons.h"

#include "engine/data/fields.h"
#include "engine/objects/component_class.h"
#include "game/screens/states/current_state.h"
#include "game/screens/states/gameplay_state.h"
#include "game/world/camera/camera_controll.h"
#include "game/world/camera/camera_floorer.h"
#include "library/core/log.h"

namespace game {

FIELDS(FloorButtonDoubleImages, PushUpInsideDoubleImageButton, m_Floor)

// Not while the finger is still being told of: the ride takes it away from the button.
static Routine RideAfterFrame(int floor) {
    co_yield EndOfFrame;
    // The camera may be gone when the routine resumes. The position 0 has no effect, since a ride
    // keeps the camera's own x.
    if (CameraControll::Instance) CameraControll::Instance->SwitchFloor(floor, 0, false);
}

static void RideBy(Component& button, int floors) {
    CameraFloorer* floorer = CameraFloorer::Current();
    // The target isn't checked here: "down" on floor 0 asks for -1, which the floorer clamps back
    // to 0.
    if (floorer) button.StartRoutine(RideAfterFrame(floorer->GetCurrentFloor() + floors));
}

void FloorUpButton::Do() { RideBy(*this, 1); }
void FloorDownButton::Do() { RideBy(*this, -1); }
void FloorButtonDoubleImages::Do() { StartRoutine(RideAfterFrame(m_Floor)); }

void MapButton::Do() {
    if (auto play = CurrentState<GameplayState>())
        play->OnMap();
    else
        Log::Error("MapButton wrong state - " + ToText(StateManager::Instance->GetState()) + " .");
}

COMPONENTS(FloorUpButton, FloorDownButton, FloorButtonDoubleImages, MapButton)

} // namespace game
