#pragma once

#include "game/things/registry/register_manager.h"

namespace game {

class StandardDraggingPlacementModel;

// What fingers are dragging now, by the hash code of the drag.
class DragObjectsRegistrator final : public RegisterManagerModuleBase<StandardDraggingPlacementModel*> {
public:
    // The camera moved by this much: what is dragged stays under its finger.
    void Positioning(Vector2 displace);
};

} // namespace game
