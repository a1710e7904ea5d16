#include "game/world/camera/camera_point_mover.h"

#include "engine/basics/time.h"
#include "engine/objects/component_class.h"
#include "engine/objects/world.h"
#include "game/world/camera/camera_controll.h"
#include "game/world/camera/camera_floorer.h"
#include "game/world/camera/camera_user_mover.h"

namespace game {

FIELDS(CameraPointMover, CameraMoverBase, m_Delay, m_Position, m_Moving, m_SetBackToGameXOffset)

void CameraPointMover::MoveToGame() {
    m_Moving = CameraPointMoverType::ToGame;
    m_Position = {m_Position.x + m_SetBackToGameXOffset, Floorer().GetCurrentFloorRect().Center().y,
                  GetLocalPosition().z};
}

void CameraPointMover::FrameStep() {
    if (m_Delay > 0) {
        m_Delay -= Time::Delta();
        if (m_Delay <= 0) StartMoveAudio(m_BackMovement);
        return;
    }
    if (m_Moving == CameraPointMoverType::NoMove) return;
    float way = Distance(Controller().GetCamera()->Host().Position().XY(), m_Position.XY());
    DisplaceCamera(m_Position, 5 * std::clamp(way, 0.01f, 2.0f) * Time::Delta());
    CheckD(way, m_BackMovement);
    if (way < 0.005f) Arrive();
}

void CameraPointMover::Arrive() {
    EndMoveAudio(m_BackMovement);
    m_BackMovement = true;
    if (m_Moving != CameraPointMoverType::ToGame) {
        m_Moving = CameraPointMoverType::NoMove;
        return;
    }
    Host().Add<CameraUserMover>();
    World::DestroyNow(this);
}

void CameraPointMoverWithAudio::SetAudioParams(std::string up1, std::string up2, std::string down1, std::string down2,
                                               float predistance, float predistance2) {
    m_Up1 = std::move(up1);
    m_Up2 = std::move(up2);
    m_Down1 = std::move(down1);
    m_Down2 = std::move(down2);
    m_Predistance = predistance;
    m_Predistance2 = predistance2;
}

void CameraPointMoverWithAudio::CheckD(float d, bool back) {
    if (d < (back ? m_Predistance2 : m_Predistance)) (back ? m_DChecked2 : m_DChecked) = true;
}

COMPONENTS(CameraPointMover, CameraPointMoverWithAudio)

} // namespace game
