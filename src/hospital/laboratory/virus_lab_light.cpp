#include "hospital/laboratory/virus_lab_light.h"

#include "engine/objects/component_class.h"

namespace hospital {

FIELDS(VirusLabLight, Simple2StateObjectWithActionDown, m_Light, m_LightOnAudioPlayer, m_LightOffAudioPlayer)

void VirusLabLight::SetOn(bool on, bool silent) {
    Simple2StateObjectWithActionDown::SetOn(on, silent);
    m_Light->SetActive(on);
    if (!silent) (on ? m_LightOnAudioPlayer : m_LightOffAudioPlayer).Play(&Host());
}

COMPONENTS(VirusLabLight)

} // namespace hospital
