#include "game/world/camera/zoomer_entities.h"

#include "engine/objects/component_class.h"
#include "library/core/geometry/segments.h"

namespace game {

FIELDS(CameraZoomerEntity, ZoomerEntityBase, m_A, m_B, m_MinDistance, m_MaxDistance, m_ZoomSize)
FIELDS(VerticalZoomerEntity, ZoomerEntityBase, m_A, m_B)

// Returns 0 up to `from` and 1 from `to` on, also if the two are equal.
static float Ramp(float value, float from, float to) {
    if (value <= from) return 0;
    return value >= to ? 1 : (value - from) / (to - from);
}

void CameraZoomerEntity::CreationStep() {
    m_PositionA = m_A->Position().XY();
    m_PositionB = m_B->Position().XY();
}

float CameraZoomerEntity::GetFactor(Vector2 position) const {
    float distance = Segments::PointDistanceToSegment(m_PositionA, m_PositionB, position).Distance;
    return m_ZoomSize * (1 - Ramp(distance, m_MinDistance, m_MaxDistance));
}

void VerticalZoomerEntity::CreationStep() {
    m_PositionA = m_A->Position().XY();
    m_PositionB = m_B->Position().XY();
}

float VerticalZoomerEntity::GetFactor(Vector2 position) const {
    return Lerp(m_A->LocalScale().x, m_B->LocalScale().x, Ramp(position.y, m_PositionA.y, m_PositionB.y));
}

COMPONENTS(CameraZoomerEntity, VerticalZoomerEntity)

} // namespace game
