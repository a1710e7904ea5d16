#include "game/world/frame/destination_manager.h"

#include "engine/data/fields.h"
#include "engine/objects/component_class.h"

namespace game {

FIELDS(DestinationManager, AdvancedSceneBehaviour, m_FloorDynamicObjects, m_CharacterSelectPanel, m_GroundPlane)

COMPONENTS(DestinationManager)

} // namespace game
