#include "game/characters/health/drip.h"

#include "engine/objects/component_class.h"

namespace game {

void Drip::SetDroping(bool droping) { m_Droping = droping; }

COMPONENTS(Drip)

} // namespace game
