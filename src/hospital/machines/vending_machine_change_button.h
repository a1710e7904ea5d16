#pragma once

#include "game/world/objects/interactable_object.h"

namespace hospital {

class VendingMachineBase;

// An arrow that selects a vending machine's next or previous item.
class VendingMachineChangeButton final : public InteractableObject {
public:
    void FirstFrameStep() override { SetScale(m_IdleScale); }
    void ActionDown(Vector3 mousePosition, int index) override;
    void ActionUp(Vector3 mousePosition) override;
    void Fields(FieldList&) override;

private:
    void SetScale(float scale);

    Ref<VendingMachineBase> m_Machine;
    int32_t m_Direction = 1;   // -1 for "previous"
    Ref<SceneObject> m_Button; // the arrow's picture; hidden at a scale of 0
    float m_IdleScale = 1, m_ActiveScale = 0;
};

} // namespace hospital
