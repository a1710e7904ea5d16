#include "hospital/rewards/daily_reward_object.h"

#include "engine/drawing/sprite_renderer.h"
#include "engine/motion/particles.h"
#include "game/world/selection/character_selection.h"

namespace hospital {

FIELDS(DailyRewardObject, InteractableObject, _particle, _notificationVisual)

bool DailyRewardObject::touched() const {
    CharacterSelection* bar = CharacterSelection::Instance.Get();
    return bar && (bar->GetTouchedRewardsMask() & CharacterSelection::RewardBit(index)) != 0;
}

void DailyRewardObject::ActivateVisuals(bool on) {
    if (_particle) _particle->ForEach<Particles>(In::Below, [on](Particles& particles) { particles.m_Emission = on; });
    if (_notificationVisual) _notificationVisual->Host().SetActive(on);
}

void DailyRewardObject::ActionDown(Vector3 mousePosition, int finger) {
    InteractableObject::ActionDown(mousePosition, finger);
    MarkTouched();
}

void DailyRewardObject::MarkTouched() {
    if (touched() || !CharacterSelection::Instance) return;
    CharacterSelection::Instance->UpdateTouchedRewardsMask(index);
    ActivateVisuals(false);
}

bool DailyRewardObject::ApplyState(const StateMicroSaveData& data) {
    auto* state = dynamic_cast<const IntMicroSaveData*>(&data);
    if (!state) return false;
    index = state->ValueI;
    return true;
}

COMPONENTS(DailyRewardObject)

} // namespace hospital
