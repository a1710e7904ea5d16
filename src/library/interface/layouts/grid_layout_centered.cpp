/*
 * Lists the grid as a component; its one override is in the header.
 */
#include "library/interface/layouts/grid_layout_centered.h"

#include "engine/objects/scene_object.h"

namespace library {

COMPONENTS(GridLayoutCentered)

} // namespace library
