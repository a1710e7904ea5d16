#pragma once

#include "services/sound/sound_manager.h"

namespace services {

enum class AudioPlayerOrder : int32_t { Random, Sequential };
ENUM_NAMES(AudioPlayerOrder, Random, Sequential)

// A component's description of a sound, set in data: its keys, their order, and the ranges from which volume, pitch and
// delay are drawn at random each time.
class AudioPlayer {
public:
    struct VolumeSub {
        float m_MinVolume = 1, m_MaxVolume = 1;
        RECORD(NoBase, m_MinVolume, m_MaxVolume)
    };
    struct PitchSub {
        float m_MinPitch = 1, m_MaxPitch = 1;
        RECORD(NoBase, m_MinPitch, m_MaxPitch)
    };
    struct DistanceSub {
        float m_Distance = 12;
        RECORD(NoBase, m_Distance)
    };

    std::vector<SoundType> m_Audios;
    AudioPlayerOrder m_Order = AudioPlayerOrder::Random;
    VolumeSub m_Volume;
    PitchSub m_Pitch;
    DistanceSub m_Distance;
    float m_DelayMin = 0, m_DelayMax = 0; // seconds
    bool m_Loop = false, m_Gui = false, m_Music = false;
    float m_StartPauseStopTime = 0.3f; // seconds; loops fade in with it
    bool m_CutPrevAudio = false;       // first ends all sounds playing on the same object

    AudioPlayer() = default;
    virtual ~AudioPlayer() = default;
    explicit AudioPlayer(SoundType audio)
        : m_Audios{std::move(audio)} {}

    // Returns null if there are no keys.
    virtual std::shared_ptr<AudioElement> Play(Ref<SceneObject> destination);
    virtual std::shared_ptr<AudioElement> CreateAudioElement(const std::string& key, Ref<SceneObject> destination);
    void Pause(bool paused); // affects the last sound played
    void Stop();
    int32_t GetCount() const { return static_cast<int32_t>(m_Audios.size()); }
    int32_t GetIndex() const { return m_LastIndex; }
    const DistanceSub& GetDistanceSub() const { return m_Distance; }
    void Fields(FieldList&);

private:
    void CutPrevious(const Ref<SceneObject>& destination);

    int32_t m_LastIndex = -1, m_Index = 0;
    std::shared_ptr<AudioElement> m_AudioElement;
};

} // namespace services
