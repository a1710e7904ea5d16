#include "library/tweens/tweeners/color_tweeners.h"

#include "engine/objects/component_class.h"

namespace library {

void LiveParticlesColor::Set(Particles& target, Color color) {
    for (Particle& particle : target.Live()) particle.color = color;
}

COMPONENTS(TweenSpriteColor, TweenSVGColor, TweenParticleColor)

} // namespace library
