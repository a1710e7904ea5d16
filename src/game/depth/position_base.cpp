#include "game/depth/position_base.h"

#include "game/depth/zet_arranger_manager.h"
#include "game/registry/object_registries.h"

#include <cmath>

namespace game {

FIELDS(PositionBase, InteractableObject, m_Distance)

void PositionBase::SetRenderPosition(Vector3 p) {
    m_RenderPosition = p;
    Host().SetPosition(p);
}

void PositionBase::SetGamePosition(Vector3 p) {
    bool otherDepth = p.z != m_Position.z;
    m_Position = p;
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
    m_Position = m_RenderPosition = Host().Position();
}

void PositionBase::UnregisterFromOrdering() {
    if (!m_PositionHub || !RegisterManager::Instance) return;
    if (ZetArrangerManager::Instance) ZetArrangerManager::Instance->Unregister(*this, *m_PositionHub);
    MarkDirty();
    m_PositionHub = nullptr;
    SetRenderPosition(m_Position);
}

// Its hub may be gone already, and with it the way to the order.
void PositionBase::DestroyStep() {
    Dispose();
    if (ZetArrangerManager::Instance) ZetArrangerManager::Instance->Unregister(*this);
}

float PositionBase::GetDistance() const { return m_Distance * std::abs(Host().LocalScale().z) + 0.015f; }

void PositionBase::SetDistance(float d) {
    if (d == m_Distance) return;
    m_Distance = d;
    MarkDirty();
}

void PositionBase::PreSave() {
    if (m_PositionHub) SetRenderPosition(m_Position);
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

} // namespace game
