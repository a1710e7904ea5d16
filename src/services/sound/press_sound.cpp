/*
 * Passes a press on to PlayClick with the host object and the stored key.
 */
#include "services/sound/press_sound.h"

#include "engine/interface/button.h"
#include "engine/objects/component_class.h"
#include "engine/objects/scene_object.h"
#include "engine/records/fields.h"
#include "services/sound/interface_sound.h"

namespace services {

FIELDS(PressSound, Component, m_Sound)

void PressSound::OnDown(const Pointer&) {
    // On an object without a button, the sound plays at every press.
    auto* button = Get<Button>();
    if (!button || button->m_Interactable) PlayClick(&Host(), m_Sound);
}

COMPONENTS(PressSound)

} // namespace services
