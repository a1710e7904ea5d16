#include "game/depth/position_hub.h"

#include "engine/data/fields.h"

namespace game {

FIELDS(PositionHub, AdvancedSceneBehaviour, m_Key)

void PositionHub::CreationStep() {
    if (m_Key.empty()) m_Key = std::to_string(HashCode());
}

} // namespace game
