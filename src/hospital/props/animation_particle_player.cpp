/*
 * Plays all the particle systems in a list through one operation, PlayParticle, and skips empty
 * references so that a gap in the list does no harm.
 */
#include "hospital/props/animation_particle_player.h"

#include "engine/objects/component_class.h"
#include "engine/records/fields.h"

namespace hospital {

FIELDS(AnimationParticlePlayer, Component, _particleSystems)
OPERATIONS(AnimationParticlePlayer, Component, PlayParticle)

void AnimationParticlePlayer::PlayParticle() {
    for (Ref<Particles> particles : _particleSystems)
        if (particles) particles->Play();
}

COMPONENTS(AnimationParticlePlayer)

} // namespace hospital
