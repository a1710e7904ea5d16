#pragma once

#include "game/world/camera/camera_mover_base.h"

namespace game {

// Takes the camera to another floor: at once, or as a ride during which nothing can be touched.
class CameraFloorMover final : public CameraMoverBase {
public:
    void PostSave() override {} // a save on the way doesn't move it back
    void DestroyStep() override;
    void SwitchFloor(int floor, float position, bool instant, float speed);

private:
    void Jump(float position);
    void Ride(int from, float speed);
    void Arrive();
    int m_Floor = 0;
};

} // namespace game
