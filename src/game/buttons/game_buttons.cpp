#include "game/buttons/game_buttons.h"

#include "engine/data/fields.h"
#include "game/camera/camera_controll.h"
#include "game/camera/camera_floorer.h"
#include "game/states/gameplay_state.h"
#include "library/core/log.h"
#include "services/states/state_manager.h"

namespace game {

FIELDS(FloorButtonDoubleImages, PushUpInsideDoubleImageButton, m_Floor)

// Not while the finger is still being told of: the ride takes it away from the button.
static Routine RideAfterFrame(int floor) {
    co_yield EndOfFrame;
    if (CameraControll::Instance) CameraControll::Instance->SwitchFloor(floor, 0, false);
}

static void RideBy(Component& button, int floors) {
    CameraFloorer* floorer = CameraFloorer::Current();
    if (floorer) button.StartRoutine(RideAfterFrame(floorer->GetCurrentFloor() + floors));
}

void FloorUpButton::Do() { RideBy(*this, 1); }
void FloorDownButton::Do() { RideBy(*this, -1); }
void FloorButtonDoubleImages::Do() { StartRoutine(RideAfterFrame(m_Floor)); }

void MapButton::Do() {
    auto state = StateManager::Instance->GetState();
    if (auto play = state ? std::dynamic_pointer_cast<GameplayState>(*state) : nullptr)
        play->OnMap();
    else
        Log::Error("MapButton wrong state - " + ToText(state) + " .");
}

} // namespace game
