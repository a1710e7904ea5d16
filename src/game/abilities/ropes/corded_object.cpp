#include "game/abilities/ropes/corded_object.h"

namespace game {

COMPONENTS(CordedObject)

} // namespace game
