#include "game/world/drag/click_drag_interactable_object.h"

#include "engine/basics/time.h"

namespace game {

// Compares as float: whole frames that add up to the limit are not a tap, however their sum was rounded.
bool ClickDragInteractableObject::IsTap(double down) { return static_cast<float>(Time::Now() - down) < DragClickTime; }

void ClickDragInteractableObject::ActionDown(Vector3 mousePosition, int index) {
    InteractableObject::ActionDown(mousePosition, index);
    m_Time = Time::Now();
    m_Start = mousePosition;
    m_Moved = false;
}

void ClickDragInteractableObject::ActionStay(Vector3 mousePosition) {
    if (Distance(mousePosition, m_Start) > TapSlide) m_Moved = true;
}

void ClickDragInteractableObject::ActionUp(Vector3 mousePosition) {
    InteractableObject::ActionUp(mousePosition);
    ActionStay(mousePosition);
    if (IsTap(m_Time) || !m_Moved) Click(mousePosition);
}

} // namespace game
