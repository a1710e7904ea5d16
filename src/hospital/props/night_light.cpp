#include "hospital/props/night_light.h"

#include "engine/objects/component_class.h"

namespace hospital {

FIELDS(NightLight, Simple2StateObjectWithActionDown, m_LightIdle, m_LightActive, m_LightOnAudioPlayer,
       m_LightOffAudioPlayer)

void NightLight::SetOn(bool on, bool silent) {
    Simple2StateObjectWithActionDown::SetOn(on, silent);
    m_LightActive->SetActive(on);
    m_LightIdle->SetActive(!on);
    if (!silent) (on ? m_LightOnAudioPlayer : m_LightOffAudioPlayer).Play(&Host());
}

COMPONENTS(NightLight)

} // namespace hospital
