#pragma once

#include "game/world/camera/camera_controll_base.h"
#include "game/world/objects/save_hooks.h"
#include "library/core/instance_scene_behaviour.h"

namespace game {

// The hospital's camera. It has no instance outside the hospital.
class CameraControll final : public InstanceSceneBehaviour<CameraControll, CameraControllBase>,
                             public IPreSave,
                             public IPostSave {
public:
    float m_SwitchSpeed = 1; // of rides between floors

    // Leaves the depth unchanged.
    void SetLocalPosition(Vector3 position) override;
    void PreSave() override;
    void PostSave() override;

    // Jumps to `position` on the floor if `instant`; otherwise rides there, keeping the horizontal position.
    void SwitchFloor(int floor, float position, bool instant);
    // Returns whether the open character bar covers the point.
    bool IsInSelectorArea(Vector3 worldPos) const;
    // Returns whether the point is strictly inside the screen's width, less a fraction `borderX` at each side.
    bool IsInScreen(Vector3 worldPos, float borderX) const;
    // Refreshes the touch shapes of the screen's buttons, which move with the camera.
    void RefreshMomentalPhysics();
    void Fields(FieldList&) override;
};

} // namespace game
