#pragma once

#include "engine/basics/time.h"
#include "engine/sound/sound_source.h"
#include "library/core/advanced_scene_behaviour.h"
#include "services/sound/audio_interval_mover.h"
#include "services/sound/audio_parameters.h"

#include <array>

namespace services {

class AudioElement;

// Plays one sound on its own object, fades it, and destroys that object when the sound has ended. Pausing only mutes:
// playback continues, and a sound that ends meanwhile stays until it is resumed.
class AudioController final : public AdvancedSceneBehaviour {
public:
    static constexpr float DefaultPauseTime = 0.3f; // seconds

    AudioController();
    void Begin(std::shared_ptr<AudioElement> parent, std::string name);

    float GetLength() const { return m_Clip ? m_Clip->Length() : 0; } // seconds
    bool IsLoop() const { return m_Source && m_Source->m_Loop; }
    const std::string& GetAudioName() const { return m_AudioName; }
    bool IsClipLoaded() const { return static_cast<bool>(m_Clip); }
    void Stop();
    void Pause(bool paused);
    void Precache();

    void SetVolume(float level, AudioVolumeType layer);
    void SetPitch(float pitch);
    void SetLoop(bool loop);
    void SetDelay(float seconds) { m_Delay = seconds; }
    void SetGui(bool gui);
    void SetMusic(bool music) { m_Music = music; }
    void SetDistancePrm(float distance);
    void SetDistanceMethod(AudioControllerDistanceMethod method);
    void SetVolumeInterpolationTime(float seconds, AudioVolumeType layer);
    void SetStopPauseInterpolationTime(float seconds) { m_PauseStopVolumeMover.SetTime(seconds); }

    void EnableStep() override;
    void DisableStep() override { m_OffFrame = Time::Frame(); }
    void FrameStep() override;
    void DestroyStep() override { LeaveParent(); }

private:
    AudioIntervalMover& Mover(AudioVolumeType layer) { return m_VolumeMovers[static_cast<size_t>(layer)]; }
    bool LoadClip();
    float DistanceFactor() const;
    void SetDistanceLayer();
    void UpdateVolume();
    void End();
    void LeaveParent();

    std::shared_ptr<AudioElement> m_Parent;
    std::string m_AudioName;
    Ref<SoundSource> m_Source;
    Ref<SoundClip> m_Clip;
    float m_Delay = 0;      // seconds
    int64_t m_OffFrame = 0; // when its object was last inactive: requested there, or deactivated
    bool m_Stoping = false, m_Pausing = false;
    std::array<AudioIntervalMover, 3> m_VolumeMovers; // one for each layer
    AudioIntervalMover m_PauseStopVolumeMover;
    float m_DistancePrm = 12;
    AudioControllerDistanceMethod m_DistanceMethod;
    bool m_NoDistance = false, m_Music = false;
};

} // namespace services
