#include "game/world/depth/position_base.h"

#include "engine/ground/ground.h"
#include "engine/objects/component_class.h"
#include "engine/objects/layers.h"
#include "game/world/depth/zet_arranger_manager.h"
#include "game/world/landing/gravity_manager.h"
#include "game/world/registry/object_registries.h"
#include "library/core/log.h"

#include <cmath>

namespace game {

static constexpr float MinMovement = 0.0001f; // units: smaller movements are rounding errors

FIELDS(PositionBase, InteractableObject, m_Distance)
OPERATIONS(StaticPosition, PositionBase, FindPositionByGravity, UsePosition)

void PositionBase::Remember(Vector3 gamePosition) {
    m_Position = gamePosition;
    m_Base = Host().Parent();
    if (m_Base) m_PositionOnBase = m_Base->LocalPoint(gamePosition);
}

// Follows the parent: an object in a basket moves with the basket.
Vector3 PositionBase::GetGamePosition() const {
    if (!m_PositionHub || !m_Base) return m_Position;
    Vector3 carried = m_Base->WorldPoint(m_PositionOnBase);
    return Distance(carried, m_Position) > MinMovement ? carried : m_Position;
}

void PositionBase::SetRenderPosition(Vector3 p) {
    m_RenderPosition = p;
    Host().SetPosition(p);
}

void PositionBase::SetGamePosition(Vector3 p) {
    bool otherDepth = p.z != m_Position.z;
    Remember(p);
    SetRenderPosition(m_PositionHub ? Vector3(p.x, p.y, m_RenderPosition.z) : p);
    if (otherDepth) MarkDirty();
}

void PositionBase::MarkDirty() {
    if (m_PositionHub) m_PositionHub->SetDirty();
}

void PositionBase::RegisterToOrdering() {
    if (!RegisterManager::Instance) return;
    static uint32_t turns = 0;
    m_Turn = ++turns;
    UnregisterFromOrdering();
    if (ZetArrangerManager::Instance) m_PositionHub = ZetArrangerManager::Instance->Register(*this);
    MarkDirty();
    m_RenderPosition = Host().Position();
    Remember(m_RenderPosition);
}

void PositionBase::UnregisterFromOrdering() {
    if (!m_PositionHub || !RegisterManager::Instance) return;
    if (ZetArrangerManager::Instance) ZetArrangerManager::Instance->Unregister(*this, *m_PositionHub);
    MarkDirty();
    m_Position = GetGamePosition();
    m_PositionHub = nullptr;
    SetRenderPosition(m_Position);
}

// Unregisters directly too: the hub may already be destroyed, and then `Dispose` can't reach the manager.
void PositionBase::DestroyStep() {
    Dispose();
    if (ZetArrangerManager::Instance) ZetArrangerManager::Instance->Unregister(*this);
}

float PositionBase::GetDistance() const { return m_Distance * std::abs(Host().Scale().z) + 0.015f; }

void PositionBase::SetDistance(float d) {
    if (d == m_Distance) return;
    m_Distance = d;
    MarkDirty();
}

void PositionBase::PreSave() {
    if (m_PositionHub) SetRenderPosition(GetGamePosition());
}

void PositionBase::PostSave() { MarkDirty(); }

void StaticPosition::MakeReady() {
    m_Ready = true;
    m_LocalPosition = Host().LocalPosition();
    RegisterToOrdering();
}

void StaticPosition::RefreshByLocalPosition() {
    if (!m_Ready) MakeReady();
    Host().SetLocalPosition(m_LocalPosition);
    SetGamePosition(Host().Position());
}

static std::optional<Vector3> OnGround(Vector2 point) {
    GroundCollider* ground = Ground::At(point, Layers::Mask("Ground"));
    if (!ground) return {};
    return Vector3(point, GravityManager::CalcZet(*ground, point));
}

void StaticPosition::FindPositionByGravity() {
    std::optional<Vector3> place = OnGround(Host().Position().XY());
    if (!place) return;
    Host().SetPosition(*place);
    Log::Debug(ToText(place->XY()) + " " + ToText(place->z));
}

void StaticPosition::UsePosition() {
    if (std::optional<Vector3> place = OnGround(Host().Position().XY())) SetGamePosition(*place);
}

COMPONENTS(DynamicPosition, StaticPosition)

} // namespace game
