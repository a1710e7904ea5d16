#include "game/characters/health/virus_infection_wall.h"

#include "engine/records/fields.h"
#include "game/world/physics/physics_body.h"

namespace game {

FIELDS(VirusInfectionWall, AdvancedSceneBehaviour, m_EntityHolder, m_Body, m_MaxChildCount)

COMPONENTS(VirusInfectionWall)

} // namespace game
