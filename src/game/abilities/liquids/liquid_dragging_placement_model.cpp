#include "game/abilities/liquids/liquid_dragging_placement_model.h"

#include "library/tweens/tweeners/transform_tweeners.h"

#include <cmath>

namespace game {

namespace {

constexpr float TiltDegrees = 40;
constexpr float TiltSeconds = 0.3f;

} // namespace

void StandardLiquidDraggingPlacementModel::SetRotationFlipDirection(int rotateDirection, int flipDirection,
                                                                    SceneObject& rotator) {
    m_RotationSceneObject = &rotator;
    if (flipDirection != m_FlipDirection) SetFlipDirection(flipDirection);
    if (std::exchange(m_RotateDirection, rotateDirection) == rotateDirection) return;
    TweenLocalRotation::Begin(rotator, TiltSeconds, Vector3(0, 0, TiltDegrees * static_cast<float>(rotateDirection)));
}

void StandardLiquidDraggingPlacementModel::SetFlipDirection(int direction) {
    SceneObject& rotator = *m_RotationSceneObject;
    Vector3 scale = rotator.LocalScale();
    scale.x = direction < 0 ? -std::abs(scale.x) : std::abs(scale.x);
    rotator.SetLocalScale(scale);

    // A tilted part that turns round keeps its spout down.
    int before = std::exchange(m_FlipDirection, direction);
    if (direction != 0 ? before != 0 : before == -1) rotator.SetLocalAngles(Scaled(rotator.LocalAngles(), {1, 1, -1}));
}

void StandardLiquidDraggingPlacementModel::Destruct() {
    if (m_RotationSceneObject) SetRotationFlipDirection(0, 0, *m_RotationSceneObject);
    m_RotationSceneObject = nullptr;
    InputObjForGUIDraggingPlacementModel::Destruct();
}

} // namespace game
