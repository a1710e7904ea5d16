#include "game/world/registry/register_manager.h"

#include "engine/objects/component_class.h"

namespace game {

COMPONENTS(RegisterManager)

} // namespace game
