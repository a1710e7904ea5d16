#pragma once

#include "engine/motion/particles.h"
#include "layers.h"

namespace hospital {

// Lets one event of a clip play several particle systems.
class AnimationParticlePlayer final : public Component {
public:
    void PlayParticle();
    void Fields(FieldList&) override;
    void Operations(OperationList&) override;

private:
    Refs<Particles> _particleSystems;
};

} // namespace hospital
