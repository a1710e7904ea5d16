#pragma once

#include "engine/objects/component.h"
#include "engine/sound/sound_clip.h"

namespace engine {

// Plays one sound at a time, from its object's position. It counts time by the game's frames, so that sounds last as
// long without a sound device. Disabling it stops the sound, which doesn't resume.
class SoundSource final : public Component {
public:
    Ref<SoundClip> m_Clip;
    float m_Volume = 1; // 0 to 1
    float m_Pitch = 1;  // 2 is twice as fast and an octave higher
    bool m_Loop = false;
    bool m_PlayOnEnable = true;
    float m_Placement = 1; // amount of stereo panning: 0 for music and the interface

    void Play(); // from the start
    void Stop();
    // Returns true while playing, even at volume 0.
    bool IsPlaying() const { return m_IsPlaying; }

    void EnableStep() override;
    void DisableStep() override { Stop(); }
    void LateFrameStep() override;
    void Fields(FieldList&) override;

private:
    void UpdateVoice();
    void ReleaseVoice();
    bool m_IsPlaying = false;
    double m_Played = 0;  // seconds into the clip
    uint32_t m_Voice = 0; // its id in the Mixer while audible; 0 if silent or none is free
};

} // namespace engine
