#include "hospital/washroom/basin.h"

#include "engine/motion/clip_player.h"
#include "engine/motion/particles.h"
#include "engine/objects/component_class.h"
#include "game/abilities/liquids/liquid_container.h"

namespace hospital {

FIELDS(Sink, WaterStream, m_SinkOnSoundPlayer, m_SinkOffSoundPlayer, m_TurnedOnData, m_TurnedOffData)
FIELDS(SoapDispenser, InteractableObject, m_Particles, m_Animation, m_SqueezeSoundPlayer, m_SplashSoundPlayer)
FIELDS(HandDryer, Simple2StateObjectWithActionDown, m_WindSoundPlayer, m_Wind, m_Animation)

void Sink::TogglePouring() {
    WaterStream::TogglePouring();
    (m_IsOpen ? m_SinkOnSoundPlayer : m_SinkOffSoundPlayer).Play(&Host());
}

void Sink::SetPouring(bool value, bool) {
    m_LiquidStream->Get<LiquidContainer>()->SetParameters(value ? m_TurnedOnData : m_TurnedOffData);
    m_LoopSoundPlayer.Pause(!value);
    if (value) {
        m_Flow->Play();
        StartFillIfNeeded();
    } else {
        m_Flow->Stop();
        StopRoutines();
    }
}

void SoapDispenser::ActionDown(Vector3 mousePosition, int index) {
    InteractableObject::ActionDown(mousePosition, index);
    if (m_Animation->IsPlaying() || m_Particles->IsPlaying()) return;
    m_Particles->Play();
    m_Animation->Play();
    m_SqueezeSoundPlayer.Play(&Host());
    m_SplashSoundPlayer.Play(&Host());
}

void HandDryer::FirstFrameStep() {
    m_WindSoundPlayer.Play(&Host());
    m_WindSoundPlayer.Pause(!m_On); // a load may have switched it on already
}

void HandDryer::SetOn(bool on, bool silent) {
    Simple2StateObjectWithActionDown::SetOn(on, silent);
    m_WindSoundPlayer.Pause(!on);
    if (on) {
        m_Wind->Play();
        m_Animation->Play();
    } else {
        m_Wind->Stop();
        m_Animation->Stop();
    }
}

COMPONENTS(Sink, SoapDispenser, HandDryer)

} // namespace hospital
