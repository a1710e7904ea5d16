#include "game/abilities/ropes/rotators.h"

#include "engine/basics/time.h"
#include "engine/objects/scene_object.h"
#include "library/core/geometry/vectors.h"

namespace game {

namespace {

float Bearing(const SceneObject& from, const SceneObject& to) {
    return Vectors::Angle((to.Position() - from.Position()).XY());
}

} // namespace

FIELDS(RotationFromTransforms, Component, m_Center, m_Direction)
FIELDS(TwoTransformsRotator, Component, m_From, m_To, m_Effection, m_AngleSpeed, m_YFlip, m_NeedUpdatePosition,
       m_UseToPosition)

void RotationFromTransforms::FrameStep() {
    if (m_Center && m_Direction) Host().SetLocalAngles({0, 0, -Bearing(*m_Center, *m_Direction)});
}

void TwoTransformsRotator::LateFrameStep() {
    if (!m_From || !m_To) return;
    float bearing = Bearing(*m_From, *m_To);
    float goal = m_Effection * (m_YFlip ? 180 + bearing : 180 - bearing);
    float angle = Host().LocalAngles().z;
    angle += MoveTowards(0, Vectors::GetAngleDifference(angle, goal), m_AngleSpeed * Time::Delta());
    Host().SetLocalAngles({0, 0, angle});
    if (m_NeedUpdatePosition) Host().SetPosition((m_UseToPosition ? m_To : m_From)->Position());
}

COMPONENTS(RotationFromTransforms, TwoTransformsRotator)

} // namespace game
