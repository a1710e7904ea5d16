#include "game/world/depth/position_tween.h"

#include "library/core/log.h"

namespace game {

PositionWithPositionBaseTA& PositionWithPositionBaseTA::Set(Vector3 position, float time, Ref<PositionBase> b) {
    SetTarget(position, time);
    m_PositionBase = b;
    if (!b) Log::Debug("m_PositionBase null");
    return *this;
}

void PositionWithPositionBaseTA::Reset() {
    TweenAdaptiveEntity::Reset();
    m_ToPositionMul = 1;
    m_ToPositionVel = 0;
    m_PositionBase = nullptr;
}

bool PositionWithPositionBaseTA::Move(float delta) {
    float mul = m_ToPositionMul;
    m_ToPositionMul += delta * m_ToPositionVel;
    if (!m_PositionBase) return true;
    Vector3 position = m_PositionBase->GetGamePosition();
    bool arrived = MoveVector3(position, delta * mul);
    m_PositionBase->SetGamePosition(position);
    return arrived;
}

} // namespace game
