#include "game/abilities/switches/two_state_objects.h"

#include "engine/objects/component_class.h"
#include "library/core/motion/opti_two_state_animation.h"

namespace game {

FIELDS(Simple2StatesObject, InteractableObject, m_On)
FIELDS(Simple2StateAnimation, Simple2StatesObject, m_Animation)

bool Simple2StatesObject::ApplyState(const StateMicroSaveData& data) {
    auto* state = dynamic_cast<const BoolMicroSaveData*>(&data);
    if (!state) return false;
    SetOn(state->ValueB, true);
    return true;
}

StatePtr Simple2StatesObject::GetState() { return std::make_shared<BoolMicroSaveData>(m_On); }

void Simple2StatesObject::Touch() { SetOn(m_DoubleTap.IsRepeat() ? m_On : !m_On, false); }

void Simple2StateObjectWithActionDown::ActionDown(Vector3 mousePosition, int index) {
    Simple2StatesObject::ActionDown(mousePosition, index);
    Touch();
}

void Simple2StateAnimation::SetOn(bool on, bool silent) {
    Simple2StatesObject::SetOn(on, silent);
    if (!m_Animation) return;
    m_Animation->Play(on, silent);
    m_Animation->SetAnimationEndMethod(Action<bool>(this, &Simple2StateAnimation::OnFinish));
}

void Simple2StateAnimationWithActionDown::ActionDown(Vector3 mousePosition, int index) {
    Simple2StateAnimation::ActionDown(mousePosition, index);
    Touch();
}

COMPONENTS(Simple2StatesObject, Simple2StateObjectWithActionDown, Simple2StateAnimation,
           Simple2StateAnimationWithActionDown)

} // namespace game
