#include "game/frame/destination_manager.h"

#include "engine/data/fields.h"

namespace game {

FIELDS(DestinationManager, AdvancedSceneBehaviour, m_FloorDynamicObjects, m_CharacterSelectPanel, m_GroundPlane)

} // namespace game
