#include "library/core/motion/tween_entities.h"

#include "engine/objects/scene_object.h"
#include "library/core/geometry/vectors.h"

namespace library {

bool LocalPositionTA::Move(float delta) {
    Vector3 position = Host().LocalPosition();
    bool arrived = MoveVector3(position, delta);
    Host().SetLocalPosition(position);
    return arrived;
}

bool PositionTA::Move(float delta) {
    Vector3 position = Host().Position();
    bool arrived = MoveVector3(position, delta);
    Host().SetPosition(position);
    return arrived;
}

void LocalScaleTA::OnFirstFrameAfterGo() {
    auto flipped = [](float scale, float target) { return scale * target < 0 ? -scale : scale; };
    Vector3 scale = Host().LocalScale();
    if (m_Moving)
        Host().SetLocalScale(
            {flipped(scale.x, m_Target.x), flipped(scale.y, m_Target.y), flipped(scale.z, m_Target.z)});
}

bool LocalScaleTA::Move(float delta) {
    Vector3 scale = Host().LocalScale();
    bool arrived = MoveVector3(scale, delta);
    Host().SetLocalScale(scale);
    return arrived;
}

void LocalRotationTA::Reset() {
    TweenAdaptiveEntity::Reset();
    m_ValidateRotation = true;
    m_Rotation = {};
}

void LocalRotationTA::OnFirstFrameAfterGo() { m_Rotation = Host().Rotation(); }

bool LocalRotationTA::Move(float delta) {
    Host().SetRotation(m_Rotation);
    auto turn = [&](float angle, float target) {
        float way =
            m_ValidateRotation ? Vectors::GetAngleDifference(angle, target) : Vectors::ShorterTurn(target - angle);
        angle = target - way; // the same direction, on the target's side
        bool arrived = MoveFloat(angle, target, delta);
        return std::pair(angle, arrived);
    };
    Vector3 angles = Host().LocalAngles();
    auto [x, xArrived] = turn(angles.x, m_Target.x);
    auto [y, yArrived] = turn(angles.y, m_Target.y);
    auto [z, zArrived] = turn(angles.z, m_Target.z);
    Host().SetLocalAngles({x, y, z});
    m_Rotation = Host().Rotation();
    return xArrived && yArrived && zArrived;
}

} // namespace library
