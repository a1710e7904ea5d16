#include "services/sound/audio_player.h"

#include "engine/loop/random.h"
#include "engine/objects/scene_object.h"
#include "services/sound/audio_controller.h"

namespace services {

FIELDS(AudioPlayer, NoBase, m_Audios, m_Order, m_Volume, m_Pitch, m_Distance, m_DelayMin, m_DelayMax, m_Loop, m_Gui,
       m_Music, m_StartPauseStopTime, m_CutPrevAudio)

std::shared_ptr<AudioElement> AudioPlayer::Play(Ref<SceneObject> destination) {
    if (m_Audios.empty()) return nullptr;
    if (m_Order == AudioPlayerOrder::Sequential) {
        m_LastIndex = m_Index % GetCount();
        m_Index = (m_LastIndex + 1) % GetCount();
    } else {
        m_LastIndex = Random::Game().Between(0, GetCount());
    }
    return CreateAudioElement(m_Audios[static_cast<size_t>(m_LastIndex)].m_SoundEnum, destination);
}

std::shared_ptr<AudioElement> AudioPlayer::CreateAudioElement(const std::string& key, Ref<SceneObject> destination) {
    if (!SoundManager::Instance) return nullptr;
    Random& random = Random::Game();
    std::vector<AudioParameterPtr> parameters;
    auto add = [&parameters]<class P>(std::type_identity<P>, auto... values) {
        parameters.push_back(std::make_shared<P>(values...));
    };
    add(std::type_identity<Audio_Volume>(), random.Between(m_Volume.m_MinVolume, m_Volume.m_MaxVolume),
        AudioVolumeType::Clip);
    add(std::type_identity<Audio_Pitch>(), random.Between(m_Pitch.m_MinPitch, m_Pitch.m_MaxPitch));
    add(std::type_identity<Audio_DistancePrm>(), m_Distance.m_Distance);
    if (m_Loop) add(std::type_identity<Audio_Loop>(), 1.0f);
    if (m_Gui) add(std::type_identity<Audio_Gui>(), 1.0f);
    add(std::type_identity<Audio_Delay>(), random.Between(m_DelayMin, m_DelayMax));
    if (m_Loop) add(std::type_identity<Audio_PauseStopTime>(), m_StartPauseStopTime);
    if (m_Music) add(std::type_identity<Audio_Music>(), 1.0f);
    if (m_CutPrevAudio) CutPrevious(destination);
    m_AudioElement = SoundManager::Instance->CreateAudioElement(key, destination, std::move(parameters));
    return m_AudioElement;
}

void AudioPlayer::CutPrevious(const Ref<SceneObject>& destination) {
    Stop();
    if (!destination) return;
    std::vector<SceneObject*> children = destination->Children();
    for (SceneObject* child : children)
        child->ForEach<AudioController>(In::Object, [](AudioController& c) { c.Stop(); });
}

void AudioPlayer::Pause(bool paused) {
    if (m_AudioElement) m_AudioElement->Pause(paused);
}

void AudioPlayer::Stop() {
    if (m_AudioElement) m_AudioElement->Stop();
}

} // namespace services
