#pragma once

#include "game/things/objects/save_hooks.h"
#include "game/world/camera/camera_controll_base.h"
#include "library/core/instance_scene_behaviour.h"

namespace game {

// The camera that looks into the hospital. Outside it there is none.
class CameraControll final : public InstanceSceneBehaviour<CameraControll, CameraControllBase>,
                             public IPreSave,
                             public IPostSave {
public:
    float m_SwitchSpeed = 1; // of rides between floors

    // Its depth stays.
    void SetLocalPosition(Vector3 position) override;
    void PreSave() override;
    void PostSave() override;

    // At once to a place on the floor, or as a ride that keeps the place.
    void SwitchFloor(int floor, float position, bool instant);
    // Whether a point lies where the open bar of characters covers the screen.
    bool IsInSelectorArea(Vector3 worldPos) const;
    // Strictly inside the screen's width, less a part of it at each side.
    bool IsInScreen(Vector3 worldPos, float borderX) const;
    // The screen's buttons move with the camera: fingers find them where they are now.
    void RefreshMomentalPhysics();
    void Fields(FieldList&) override;
};

} // namespace game
