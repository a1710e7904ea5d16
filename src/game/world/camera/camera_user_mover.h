#pragma once

#include "game/world/camera/camera_mover_base.h"

#include <vector>

namespace game {

// Drags the camera sideways with a finger, and computes how strongly it glides on afterwards.
class CameraUserMoverBase : public CameraMoverBase {
public:
    void ProcessCameraInputsUp() override { m_InputDown = false; }
    void ProcessCameraInputsDown(Vector2 position) override;
    void StopCameraInertion() override;
    void PostSave() override {}

    void AddDragPower(float value);
    float GetAvarageDragPower() const;

protected:
    float m_MoveSpeed = 40; // times the remaining distance, per second
    bool m_InputDown = false;
    Vector3 m_Diference; // the finger's offset from its start; horizontal only
    float m_DragPower = 0;
    std::vector<float> m_DragPowerList; // newest first
    Vector2 m_CameraStartPosition;      // the finger's position when it came down
};

// The player's camera mover: pans under the finger, glides on, eases back inside the floor, and scrolls while an object
// is held at the screen's edge.
class CameraUserMover final : public CameraUserMoverBase {
public:
    void ProcessCameraInputsDown(Vector2 position) override;
    void ProcessCameraInputsHold(Vector2 position, float zoomdif) override;
    void ProcessDragToEgdes(Vector2 v, float ec) override;
    void DisplaceCamera(Vector3 to, float speed) override;
    void FrameStep() override;
};

} // namespace game
