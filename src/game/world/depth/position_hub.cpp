#include "game/world/depth/position_hub.h"

#include "engine/objects/component_class.h"
#include "engine/records/fields.h"

namespace game {

FIELDS(PositionHub, AdvancedSceneBehaviour, m_Key, m_Nearest, m_LeastTop)

void PositionHub::CreationStep() {
    if (m_Key.empty()) m_Key = std::to_string(HashCode());
}

float PositionHub::NearestDepth() const {
    float scale = Host().Parent() ? Host().Parent()->Scale().z : 1;
    return Host().Position().z + m_Nearest * scale;
}

COMPONENTS(PositionHub)

} // namespace game
