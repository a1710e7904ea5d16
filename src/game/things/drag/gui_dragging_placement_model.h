#pragma once

#include "game/things/drag/dragging_placement_model.h"

namespace game {

// The drag of movable objects.
class InputObjForGUIDraggingPlacementModel : public StandardDraggingPlacementModel {
public:
    void InputActionDown(Vector2 worldPos, int index) override;
    void RefreshActionAnimation() override {}
};

// Tells a tap from a drag: tapped, the object drops where it is.
class InputClickDragPlacementModel : public InputObjForGUIDraggingPlacementModel {
public:
    void InputActionDown(Vector2 worldPos, int index) override;
    void InputActionStay(Vector2 worldPos) override;
    void InputActionUp(Vector2 worldPos) override;
    virtual void Click(Vector3 /*worldPos*/) {}
    virtual void DragStart(Vector3 worldPos);
    virtual void DragStop(Vector3 /*worldPos*/) {}
    virtual void Drag(Vector3 worldPos);

private:
    double m_Time = 0; // when the finger came down, in game time
};

} // namespace game
