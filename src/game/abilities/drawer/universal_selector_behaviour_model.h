#pragma once

#include "game/world/objects/behaviour_model_base.h"

namespace game {

// The state machine of a drawer's object.
class UniversalSelectorBehaviourModel : public BehaviourModelBase {
public:
    void CreationStep() override;
};

// Forwards a finger to the drawers on the object and below it. The object itself stays where it is.
class UniversalSelectorDraggingPlacementModel : public StandardDynamicPlacementModel {
public:
    void InputActionDown(Vector2 worldPos, int index) override;
    void InputActionStay(Vector2 worldPos) override;
    void InputActionUp(Vector2 worldPos) override;
    virtual void ProcessMovement(Vector3 position);

private:
    Vector3 m_StartDragPosition; // the finger's last position
};

} // namespace game
