#include "game/abilities/actions/child_collider.h"

#include "engine/records/fields.h"

#include <algorithm>

namespace game {

FIELDS(ChildCollider, InteractableObject, m_Parent)

void ChildCollider::ActionDown(Vector3 mousePosition, int index) {
    for (Ref<InteractableObject> parent : m_Parent) parent->ActionDown(mousePosition, index);
}

void ChildCollider::ActionStay(Vector3 mousePosition) {
    for (Ref<InteractableObject> parent : m_Parent) parent->ActionStay(mousePosition);
}

void ChildCollider::ActionUp(Vector3 mousePosition) {
    for (Ref<InteractableObject> parent : m_Parent) parent->ActionUp(mousePosition);
}

void ChildCollider::ActionCancel(Vector3 mousePosition) {
    for (Ref<InteractableObject> parent : m_Parent) parent->ActionCancel(mousePosition);
}

bool ChildCollider::KeepsFinger() const {
    return std::ranges::any_of(m_Parent, [](Ref<InteractableObject> parent) { return parent->KeepsFinger(); });
}

COMPONENTS(ChildCollider)

} // namespace game
