#pragma once

#include "engine/objects/component.h"
#include "engine/sound/sound_clip.h"

namespace engine {

// Plays one sound at a time, from where its object is. It keeps its own time by the game's frames, so that a run
// without a sound device hears the same lengths. Switched off, it falls silent for good.
class SoundSource final : public Component {
public:
    Ref<SoundClip> m_Clip;
    float m_Volume = 1; // 0 to 1
    float m_Pitch = 1;  // 2 is twice as fast and an octave higher
    bool m_Loop = false;
    bool m_PlayOnEnable = true;
    float m_Placement = 1; // how much left and right are heard: 0 for music and the interface

    void Play(); // from the start
    void Stop();
    // Also while it is silent for its volume.
    bool IsPlaying() const { return m_IsPlaying; }

    void EnableStep() override;
    void DisableStep() override { Stop(); }
    void LateFrameStep() override;
    void Fields(FieldList&) override;

private:
    void Update();
    void ReleaseVoice();
    bool m_IsPlaying = false;
    double m_Played = 0;  // seconds into the clip
    uint32_t m_Voice = 0; // borrowed from SoundDevice while audible; 0 if silent or none is free
};

} // namespace engine
