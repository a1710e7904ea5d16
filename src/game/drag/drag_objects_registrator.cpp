#include "game/drag/drag_objects_registrator.h"

#include "game/drag/dragging_placement_model.h"

namespace game {

void DragObjectsRegistrator::Positioning(Vector2 displace) {
    for (StandardDraggingPlacementModel* drag : GetObjectsArrayCopy()) drag->Displace(displace);
}

} // namespace game
