#include "services/sound/press_sound.h"

#include "engine/interface/button.h"
#include "engine/objects/component_class.h"
#include "engine/objects/scene_object.h"
#include "services/sound/interface_sound.h"

namespace services {

void PressSound::OnDown(const Pointer&) {
    auto* button = Get<Button>();
    if (!button || button->m_Interactable) PlayClick(&Host(), "PickSounds_Plastic");
}

COMPONENTS(PressSound)

} // namespace services
