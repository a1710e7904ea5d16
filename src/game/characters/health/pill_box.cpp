#include "game/characters/health/pill_box.h"

#include "engine/data/fields.h"
#include "engine/objects/component_class.h"

namespace game {

FIELDS(PillBox, InteractableObject, type)

COMPONENTS(PillBox)

} // namespace game
