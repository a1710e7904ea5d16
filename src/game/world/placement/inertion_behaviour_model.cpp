#include "game/world/placement/inertion_behaviour_model.h"

#include "engine/objects/component_class.h"
#include "game/world/placement/inertion_placement_models.h"
#include "services/sound/audio_controller.h"
#include "services/sound/audio_element.h"

namespace game {

FIELDS(StandardInertionDynamicBehaviourModel, StandardDynamicBehaviourModelBase, m_RollEdges, m_RollSoundPlayer,
       m_InertionDump, m_MaxInertion)

StandardInertionDynamicBehaviourModel::StandardInertionDynamicBehaviourModel() {
    Add("InputDown", Creates<StandardInertionrDragPlacementModel>());
    Add("PostDrag", Creates<StandardInertionGravityPlacementModel>());
    Add("IdleGround", Creates<StandardInertionIdlePlacementModel>());
}

void StandardInertionDynamicBehaviourModel::SetInertionSoundVolume(float volume) {
    if (m_Audio && m_Audio->GetController()) m_Audio->GetController()->SetVolume(volume, AudioVolumeType::Clip);
}

void StandardInertionDynamicBehaviourModel::PauseInertionSound(bool pause) {
    if (m_Audio && !m_Audio->IsFinished())
        m_Audio->Pause(pause);
    else if (!pause)
        m_Audio = m_RollSoundPlayer.Play(&Host());
}

COMPONENTS(StandardInertionDynamicBehaviourModel)

} // namespace game
