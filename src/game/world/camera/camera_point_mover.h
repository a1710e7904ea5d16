#pragma once

#include "engine/basics/enum_names.h"
#include "game/world/camera/camera_mover_base.h"

#include <string>

namespace game {

enum class CameraPointMoverType : int32_t { ToPoint, NoMove, ToGame };
ENUM_NAMES(CameraPointMoverType, ToPoint, NoMove, ToGame)

// Glides the camera to a point, and back again to return control to the player.
class CameraPointMover : public CameraMoverBase {
public:
    void FrameStep() override;
    virtual void StartMoveAudio(bool /*back*/) {}
    virtual void EndMoveAudio(bool /*back*/) {}
    virtual void CheckD(float /*distance*/, bool /*back*/) {}

    void SetTargetPosition(Vector2 p) { m_Position = p; }
    void SetDelay(float d) { m_Delay = d <= 0 ? 0.01f : d; }
    void SetBackToGameXOffset(float s) { m_SetBackToGameXOffset = s; }
    void MoveToGame();
    void Fields(FieldList&) override;

private:
    void Arrive();
    float m_Delay = 0.01f; // seconds
    Vector3 m_Position;
    CameraPointMoverType m_Moving = CameraPointMoverType::ToPoint;
    float m_SetBackToGameXOffset = 0;
    bool m_BackMovement = false;
};

// Stores the glide's sounds, and tracks when the camera is near enough to play them.
class CameraPointMoverWithAudio final : public CameraPointMover {
public:
    void CheckD(float d, bool back) override;
    void SetAudioParams(std::string up1, std::string up2, std::string down1, std::string down2, float predistance,
                        float predistance2);

private:
    std::string m_Up1, m_Up2, m_Down1, m_Down2;
    bool m_DChecked = false, m_DChecked2 = false;
    float m_Predistance = 0, m_Predistance2 = 0;
};

} // namespace game
