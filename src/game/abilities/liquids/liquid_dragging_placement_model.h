#pragma once

#include "game/world/drag/gui_dragging_placement_model.h"

namespace game {

// The drag of a liquid container: tilts and mirrors a part of it towards the container that it pours into.
class StandardLiquidDraggingPlacementModel final : public InputObjForGUIDraggingPlacementModel {
public:
    void Destruct() override;
    // Directions are 1 for left, -1 for right and 0 for upright.
    void SetRotationFlipDirection(int rotateDirection, int flipDirection, SceneObject& rotator);

private:
    void SetFlipDirection(int direction);

    Ref<SceneObject> m_RotationSceneObject;
    int m_RotateDirection = 0, m_FlipDirection = 0;
};

} // namespace game
