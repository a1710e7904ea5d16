#include "game/characters/mounts/chest_triggers.h"

namespace game {

bool CharacterHeartTrigger::CanMount(game::Mount& mount) {
    return dynamic_cast<HeartMount*>(&mount) && CharacterTrigger::CanMount(mount);
}

FIELDS(NeckleMount, Mount, m_NeckleBack)

void NeckleMount::OnMountedSilent(CharacterTrigger& trigger) {
    Mount::OnMountedSilent(trigger);
    if (m_NeckleBack) m_NeckleBack->SetActive(false);
}

void NeckleMount::OnUnMounted(CharacterTrigger& trigger) {
    Mount::OnUnMounted(trigger);
    if (m_NeckleBack) m_NeckleBack->SetActive(true);
}

bool CharacterNeckleTrigger::CanMount(game::Mount& mount) {
    return dynamic_cast<NeckleMount*>(&mount) && CharacterTrigger::CanMount(mount);
}

COMPONENTS(HeartMount, CharacterHeartTrigger, NeckleMount, CharacterNeckleTrigger)

} // namespace game
