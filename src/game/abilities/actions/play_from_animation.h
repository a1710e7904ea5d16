#pragma once

#include "engine/motion/particles.h"
#include "services/sound/audio_player.h"

namespace game {

// Methods for clip events to call, so that a clip plays sounds and particles at the right moments.

class AudioPlayFromAnimation final : public Component {
public:
    void PlayAudio() { m_Audio.Play(&Host()); }
    void Fields(FieldList&) override;
    void Operations(OperationList&) override;

private:
    AudioPlayer m_Audio;
};

class ParticlePlayFromAnimation final : public Component {
public:
    // Does nothing for a number that has no particles.
    void PlayParticle(int nr);
    void Fields(FieldList&) override;
    void Operations(OperationList&) override;

private:
    Refs<Particles> m_Particles;
};

} // namespace game
