#include "game/abilities/actions/play_from_animation.h"

#include "engine/objects/component_class.h"
#include "engine/records/fields.h"

namespace game {

FIELDS(AudioPlayFromAnimation, Component, m_Audio)
OPERATIONS(AudioPlayFromAnimation, Component, PlayAudio)
FIELDS(ParticlePlayFromAnimation, Component, m_Particles)
OPERATIONS(ParticlePlayFromAnimation, Component, PlayParticle)

void ParticlePlayFromAnimation::PlayParticle(int nr) {
    if (nr < 0 || nr >= static_cast<int>(m_Particles.size())) return;
    if (Ref<Particles> particles = m_Particles[static_cast<size_t>(nr)]) particles->Play();
}

COMPONENTS(AudioPlayFromAnimation, ParticlePlayFromAnimation)

} // namespace game
