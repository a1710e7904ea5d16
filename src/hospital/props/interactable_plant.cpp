#include "hospital/props/interactable_plant.h"

#include "engine/objects/component_class.h"

namespace hospital {

FIELDS(InteractablePlant, InteractableObject, plantAnimator, shakeSoundPlayer, startDelay, duration, shakeForce,
       shinyDust)

void InteractablePlant::ActionDown(Vector3 mousePosition, int index) {
    InteractableObject::ActionDown(mousePosition, index);
    plantAnimator->SetTrigger(Shake);
    shakeSoundPlayer.Play(&Host());
    StartRoutine(ShakeAction());
}

// A floor switch ends the routine, which would leave the dust whirling.
void InteractablePlant::DisableStep() {
    if (shinyDust) shinyDust->m_NoiseAmount = 1;
}

Routine InteractablePlant::ShakeAction() {
    for (int frame = 0; frame < startDelay; frame++) co_yield NextFrame;
    for (int frame = 0; frame < duration; frame++) {
        float settled = static_cast<float>(frame) / static_cast<float>(duration);
        shinyDust->m_NoiseAmount = Lerp(static_cast<float>(shakeForce), 1.0f, settled);
        co_yield NextFrame;
    }
    shinyDust->m_NoiseAmount = 1;
}

COMPONENTS(InteractablePlant)

} // namespace hospital
