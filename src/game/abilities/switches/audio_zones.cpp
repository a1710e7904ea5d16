#include "game/abilities/switches/audio_zones.h"

#include "engine/basics/time.h"
#include "engine/maths/random.h"
#include "engine/objects/component_class.h"

namespace game {

FIELDS(AudioZone, InteractableObject, m_AudioPlayer)
FIELDS(MultiAudioZone, InteractableObject, m_AudioPlayer, m_MinTime, m_MaxTime)

void MultiAudioZone::PhysicsStep() {
    m_Time -= Time::PhysicsDelta;
    if (m_Time >= 0) return;
    m_AudioPlayer.Play(&Host());
    RestartTimer();
}

void MultiAudioZone::RestartTimer() { m_Time = Random::Game().Between(m_MinTime, m_MaxTime); }

COMPONENTS(AudioZone, MultiAudioZone)

} // namespace game
