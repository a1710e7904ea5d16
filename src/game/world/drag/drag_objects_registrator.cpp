#include "game/world/drag/drag_objects_registrator.h"

#include "engine/objects/component_class.h"
#include "game/world/drag/dragging_placement_model.h"

namespace game {

void DragObjectsRegistrator::Positioning(Vector2 displace) {
    for (StandardDraggingPlacementModel* drag : GetObjectsArrayCopy()) drag->Displace(displace);
}

COMPONENTS(DragObjectsRegistrator)

} // namespace game
