/*
 * Takes the camera to another floor and then hands it to a CameraUserMover. SwitchFloor brings
 * moving objects to rest before a ride, makes the floor current, and then jumps at once or starts
 * a tween that ends in Arrive. Jump and Arrive both replace this mover and so destroy it, and
 * DestroyStep then undoes what a ride has set up.
 */
#include "game/world/camera/camera_floor_mover.h"

#include "engine/objects/world.h"
#include "game/base/frame/floors_manager.h"
#include "game/base/frame/guarded.h"
#include "game/world/buttons/game_buttons_animator.h"
#include "game/world/camera/camera_controll.h"
#include "game/world/camera/camera_floorer.h"
#include "game/world/camera/camera_user_mover.h"
#include "game/world/elevator/elevators_registrator.h"
#include "game/world/input/input_manager.h"
#include "game/world/objects/behaviour_model_base.h"
#include "game/world/selection/character_selection.h"
#include "library/tweens/tweeners/transform_tweeners.h"

namespace game {

static constexpr float RideSpeed = 7; // units a second, on average

static void SendElevators(int floor, bool silent) {
    if (auto* elevators = RegisterManager::Module<ElevatorsRegistrator>()) elevators->MoveToFloor(floor, silent);
}

// Cleans up both after arriving and after a ride that was interrupted.
void CameraFloorMover::DestroyStep() {
    // After an interrupted ride the tween is still on the camera and would go on moving it under
    // the next mover.
    if (Camera* camera = CameraControll::Instance ? CameraControll::Instance->GetCamera() : nullptr)
        World::DestroyNow(camera->Get<TweenPosition>());
    // Matches the disabling in BringAllToRest. Doing it here, not in Arrive, gives input back
    // after an interrupted ride too.
    if (InputManager::Instance) InputManager::Instance->EnableInputs(true);
    if (FloorsManager::Instance) FloorsManager::Instance->HideMid();
}

// Finishes every object's motion on the floor that it is on.
static void BringAllToRest() {
    if (CharacterSelection::Instance) CharacterSelection::Instance->ClosePanel();
    if (InputManager::Instance) InputManager::Instance->EnableInputs(false);
    Misc::RunAll<BehaviourModelBase>(
        [](BehaviourModelBase& model) { Guarded([&model] { model.InstantFinalization(); }); }, Inactive::Skip);
}

void CameraFloorMover::SwitchFloor(int floor, float position, bool instant, float speed) {
    Ref<CameraFloorMover> self = this;
    if (!instant) BringAllToRest();
    if (!self) return; // a callback of an object that came to rest has replaced this mover
    // Read before the switch overwrites it, as the ride needs both floors.
    int from = Floorer().GetCurrentFloor();
    Floorer().SwitchToFloor(floor);
    // Read back because the floorer clamps the request: with three floors, asking for 3 gives 2.
    m_Floor = Floorer().GetCurrentFloor();
    if (instant)
        Jump(position);
    else
        Ride(from, speed);
    // Jump has destroyed this mover by now, so no member may be used from here on.
    if (GameButtonsAnimator::Instance) GameButtonsAnimator::Instance->Refresh();
}

void CameraFloorMover::Jump(float position) {
    if (FloorsManager::Instance) FloorsManager::Instance->EnableSingleFloor(m_Floor);
    Controller().SetLocalPosition({position, Floorer().GetCurrentFloorRect().Center().y, GetLocalPosition().z});
    SendElevators(m_Floor, true);
    // Must stay last, because it destroys this object.
    Controller().ChangeMover<CameraUserMover>();
}

void CameraFloorMover::Ride(int from, float speed) {
    if (FloorsManager::Instance) {
        FloorsManager::Instance->ShowMidByFloors(from, m_Floor);
        FloorsManager::Instance->EnableAdditionalFloor(m_Floor);
    }
    Vector3 start = GetLocalPosition();
    // The floorer already holds the new floor, so x is limited by the ends of the destination, not
    // of the floor being left.
    Vector3 end =
        Floorer().LimitPositionForCamera(false, {start.x, Floorer().GetCurrentFloorRect().Center().y, start.z});
    // The time grows with the height: 14 units at a speed of 1 take 14 / (1 * 7) = 2 seconds.
    TweenPosition::Begin(Controller().GetCamera()->Host(), std::abs(start.y - end.y) / (speed * RideSpeed), end, start,
                         {this, &CameraFloorMover::Arrive}, UITweener::Method::EaseOut, TweenPositionType::Local);
    SendElevators(m_Floor, false);
}

void CameraFloorMover::Arrive() {
    if (FloorsManager::Instance) FloorsManager::Instance->EnableSingleFloor(m_Floor);
    Controller().ChangeMover<CameraUserMover>();
}

} // namespace game
