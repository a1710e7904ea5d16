#include "game/abilities/actions/animation_properties_exporter.h"

#include "engine/objects/component_class.h"
#include "engine/records/fields.h"

namespace game {

FIELDS(AnimationPropertiesExporter, AdvancedSceneBehaviour, m_EtalonAnimationClip, m_AnimationClipList, m_Animation,
       m_Index, m_Pause, m_Time)

COMPONENTS(AnimationPropertiesExporter)

} // namespace game
