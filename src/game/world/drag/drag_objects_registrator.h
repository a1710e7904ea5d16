#pragma once

#include "game/world/registry/register_manager.h"

namespace game {

class StandardDraggingPlacementModel;

// The drags in progress, by their hash code.
class DragObjectsRegistrator final : public RegisterManagerModuleBase<StandardDraggingPlacementModel*> {
public:
    // Call with the camera's movement, to keep dragged objects under their fingers.
    void Positioning(Vector2 displace);
};

} // namespace game
