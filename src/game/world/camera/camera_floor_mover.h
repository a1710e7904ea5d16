#pragma once

#include "game/world/camera/camera_mover_base.h"

namespace game {

// Moves the camera to another floor: instantly, or as a ride during which input is disabled.
class CameraFloorMover final : public CameraMoverBase {
public:
    void PostSave() override {} // a save during the ride doesn't move the camera back
    void DestroyStep() override;
    void SwitchFloor(int floor, float position, bool instant, float speed);

private:
    void Jump(float position);
    void Ride(int from, float speed);
    void Arrive();
    int m_Floor = 0;
};

} // namespace game
