#include "game/physics/camera_physics_body.h"

#include "engine/drawing/screen.h"
#include "engine/loop/routine.h"
#include "game/physics/physics_buttons.h"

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

static void Join(PhysicsBody& body) {
    if (PhysicsButtons::Instance) PhysicsButtons::Instance->AddButton(body);
}

static void Leave(PhysicsBody& body) {
    if (PhysicsButtons::Instance) PhysicsButtons::Instance->RemoveButton(body);
}

void PhysicsButton::CreationStep() {
    m_InitialScale = std::max(Host().Scale().x, 0.01f);
    m_InitialRadius = m_Radius;
}

void PhysicsButton::FirstFrameStep() { Join(*this); }

void PhysicsButton::Refresh() {
    m_Radius = m_InitialRadius * std::max(Host().Scale().x, 0.01f) / m_InitialScale;
    PhysicsSingleCircle::Refresh();
}

void PhysicsButton::DestroyStep() {
    PhysicsSingleCircle::DestroyStep();
    Leave(*this);
}

void PhysicsButtonCapsule::FirstFrameStep() { Join(*this); }

void PhysicsButtonCapsule::DestroyStep() {
    PhysicsCapsule::DestroyStep();
    Leave(*this);
}

static Routine JoinNextFrame(Ref<PhysicsBody> body) {
    co_yield NextFrame;
    Join(*body);
}

void PhysicsButtonCollider::EnableStep() { Routines::StartFree(JoinNextFrame(this), this); }
void PhysicsButtonCollider::DisableStep() { Leave(*this); }

} // namespace game
