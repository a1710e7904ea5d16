#include "library/tweens/tweeners/color_tweeners.h"

namespace library {

void LiveParticlesColor::Set(Particles& target, Color color) {
    for (Particle& particle : target.Live()) particle.color = color;
}

} // namespace library
