/*
 * Steps a vending machine's selection by m_Direction at a press, and swaps the arrow between its
 * idle and active scales.
 */
#include "hospital/machines/vending_machine_change_button.h"

#include "engine/objects/component_class.h"
#include "hospital/machines/vending_machine_base.h"

namespace hospital {

FIELDS(VendingMachineChangeButton, InteractableObject, m_Machine, m_Direction, m_Button, m_IdleScale, m_ActiveScale)

void VendingMachineChangeButton::ActionDown(Vector3 mousePosition, int index) {
    InteractableObject::ActionDown(mousePosition, index);
    SetScale(m_ActiveScale);
    // The sum may be -1 or one past the last item. SetItem wraps it, and needs it unwrapped to
    // choose the sliding direction.
    m_Machine->SetItem(m_Machine->GetItemIndex() + m_Direction);
}

void VendingMachineChangeButton::ActionUp(Vector3 mousePosition) {
    InteractableObject::ActionUp(mousePosition);
    SetScale(m_IdleScale);
}

void VendingMachineChangeButton::SetScale(float scale) {
    m_Button->SetLocalScale(Vector3::One() * scale);
    // With the default scales the arrow vanishes while pressed and returns on release.
    m_Button->SetActive(scale > 0);
}

COMPONENTS(VendingMachineChangeButton)

} // namespace hospital
