#pragma once

#include "engine/motion/particles.h"
#include "services/sound/audio_player.h"

namespace game {

// What the events of clips can call: a clip sounds and sparkles at its own moments.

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
    // Nothing for a number without particles.
    void PlayParticle(int nr);
    void Fields(FieldList&) override;
    void Operations(OperationList&) override;

private:
    Refs<Particles> m_Particles;
};

} // namespace game
