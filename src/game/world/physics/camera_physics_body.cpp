#include "game/world/physics/camera_physics_body.h"

#include "engine/objects/component_class.h"
#include "engine/window/screen.h"

namespace game {

FIELDS(CameraPhysicsBody, PhysicsPolygon, m_Camera)

void CameraPhysicsBody::FirstFrameStep() { ConvertPolygon(); }

void CameraPhysicsBody::EnableStep() {
    StartCollisionTracking(PhysicsBodyType::Animation);
    EnableBy(true, "enable");
}

void CameraPhysicsBody::DisableStep() {
    StopCollisionTracking();
    EnableBy(false, "enable");
}

void CameraPhysicsBody::FrameStep() {
    if (!m_Camera) return;
    Vector2 corner = m_Camera->ScreenToWorld({}).XY();
    if (corner == m_Position) return;
    ConvertPolygon();
    Refresh();
    m_Position = corner;
}

void CameraPhysicsBody::ConvertPolygon() {
    if (!m_Camera) return;
    Vector2 low = m_Camera->ScreenToWorld({}).XY(), high = m_Camera->ScreenToWorld(Screen::Size()).XY();
    m_Points = {low, {high.x, low.y}, high, {low.x, high.y}};
    m_Polugons = {{m_Points}};
    CalcRadius();
}

COMPONENTS(CameraPhysicsBody)

} // namespace game
