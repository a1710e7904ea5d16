/*
 * Reports a press as soon as the finger comes down, and shows the pressed look until it lifts.
 * Subscribers of OnPress run before the look changes. The play button adds a blinking hint, which
 * its owner starts and stops.
 */
#include "hospital/television/tv_buttons.h"

#include "engine/motion/clip_player.h"
#include "engine/records/fields.h"

namespace hospital {

FIELDS(TVButtonBase, InteractableObject, visualsPressed, visualsNotPressed)
FIELDS(TVButtonPlay, TVButtonBase, blinkingTutorial)

void TVButtonBase::ActionDown(Vector3 mousePosition, int index) {
    InteractableObject::ActionDown(mousePosition, index);
    OnPress();
    SetButton(false);
}

void TVButtonBase::ActionUp(Vector3 mousePosition) {
    InteractableObject::ActionUp(mousePosition);
    SetButton(true);
}

void TVButtonBase::SetButton(bool on) {
    // A button may lack either look, and then just the other one is switched.
    if (visualsPressed) visualsPressed->SetActive(!on);
    if (visualsNotPressed) visualsNotPressed->SetActive(on);
}

void TVButtonPlay::PlayTutorialAnimation() {
    blinkingTutorial->Play();
    blinkingTutorial->Host().SetActive(true);
}

void TVButtonPlay::StopTutorialAnimation() {
    blinkingTutorial->Stop();
    // Hidden as well as stopped, so that no half-finished blink stays on the screen.
    blinkingTutorial->Host().SetActive(false);
}

COMPONENTS(TVButtonBase, TVButtonPlay, TVButtonReset)

} // namespace hospital
