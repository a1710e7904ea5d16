#include "game/drag/static_dragging_placement_model.h"

#include "game/objects/interactable_object.h"

namespace game {

void StandardStaticdraggingPlacementModel::InputActionDown(Vector2 worldPos, int index) {
    Run<InteractableObject>([&](InteractableObject& one) { one.ActionDown(worldPos, index); });
}

} // namespace game
