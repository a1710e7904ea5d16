#include "game/characters/health/mask_marker.h"

#include "engine/objects/component_class.h"

namespace game {

COMPONENTS(MaskMarker)

} // namespace game
