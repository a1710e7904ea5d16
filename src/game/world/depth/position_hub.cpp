#include "game/world/depth/position_hub.h"

#include "engine/objects/component_class.h"
#include "engine/records/fields.h"

namespace game {

FIELDS(PositionHub, AdvancedSceneBehaviour, m_Key)

void PositionHub::CreationStep() {
    if (m_Key.empty()) m_Key = std::to_string(HashCode());
}

COMPONENTS(PositionHub)

} // namespace game
