#include "game/characters/mounts/drip_trigger.h"

#include "game/characters/health/drip.h"

namespace game {

FIELDS(DripMount, Mount, m_Drip)

void DripMount::OnMountedSilent(CharacterTrigger& trigger) {
    Mount::OnMountedSilent(trigger);
    Report(true);
}

void DripMount::OnUnMounted(CharacterTrigger& trigger) {
    Mount::OnUnMounted(trigger);
    Report(false);
}

void DripMount::Report(bool mounted) {
    if (m_Drip) m_Drip->SetDroping(mounted);
    OnMountedValueChanged.Push(mounted);
}

FIELDS(CharacterDripTrigger, CharacterTrigger, m_RightHand)

bool CharacterDripTrigger::CanMount(game::Mount& mount) {
    return dynamic_cast<DripMount*>(&mount) && CharacterTrigger::CanMount(mount);
}

StatePtr StaticDripMountSave::GetState() {
    auto state = std::make_shared<DripMountMicroSaveData>();
    if (auto* arm = m_Mount ? dynamic_cast<CharacterDripTrigger*>(m_Mount->GetTrigger()) : nullptr) {
        state->DynamicObjectId = WearerId();
        state->IsRightHand = arm->IsRight();
    }
    return state;
}

bool StaticDripMountSave::ApplyState(const StateMicroSaveData& data) {
    auto* state = dynamic_cast<const DripMountMicroSaveData*>(&data);
    if (!state) return false;
    for (CharacterTrigger* trigger : AcceptingTriggers(state->DynamicObjectId)) {
        auto* arm = dynamic_cast<CharacterDripTrigger*>(trigger);
        if (!arm || arm->IsRight() != state->IsRightHand) continue;
        arm->FastMount(*m_Mount);
        break;
    }
    return true;
}

COMPONENTS(DripMount, CharacterDripTrigger, StaticDripMountSave)
RECORDS(DripMountMicroSaveData)

} // namespace game
