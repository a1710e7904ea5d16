/*
 * Turns a sound description into a playback request. `Play` picks a key, in order or at random;
 * `CreateAudioElement` draws the random values, packs the settings into parameters and asks the
 * `SoundManager` for an element. The latest element is kept, so that `Pause`, `Stop` and the next
 * cut can reach it.
 */
#include "services/sound/audio_player.h"

#include "engine/maths/random.h"
#include "engine/objects/scene_object.h"
#include "services/sound/audio_controller.h"

namespace services {

FIELDS(AudioPlayer, NoBase, m_Audios, m_Order, m_Volume, m_Pitch, m_Distance, m_DelayMin, m_DelayMax, m_Loop, m_Gui,
       m_Music, m_StartPauseStopTime, m_CutPrevAudio)

std::shared_ptr<AudioElement> AudioPlayer::Play(Ref<SceneObject> destination) {
    if (m_Audios.empty()) return nullptr;
    if (m_Order == AudioPlayerOrder::Sequential) {
        // The modulo keeps the index valid even if the public list has become shorter. With 3
        // keys, successive calls choose 0, 1, 2 and 0 again.
        m_LastIndex = m_Index % GetCount();
        m_Index = (m_LastIndex + 1) % GetCount();
    } else {
        m_LastIndex = Random::Game().Between(0, GetCount());
    }
    return CreateAudioElement(m_Audios[static_cast<size_t>(m_LastIndex)].m_SoundEnum, destination);
}

std::shared_ptr<AudioElement> AudioPlayer::CreateAudioElement(const std::string& key, Ref<SceneObject> destination) {
    // So `Play` can return null even when there are keys.
    if (!SoundManager::Instance) return nullptr;
    Random& random = Random::Game();
    float volume = random.Between(m_Volume.m_MinVolume, m_Volume.m_MaxVolume);
    std::vector<AudioParameterPtr> parameters;
    parameters.push_back(std::make_shared<Audio_Volume>(volume, AudioVolumeType::Clip));
    parameters.push_back(std::make_shared<Audio_Pitch>(random.Between(m_Pitch.m_MinPitch, m_Pitch.m_MaxPitch)));
    parameters.push_back(std::make_shared<Audio_DistancePrm>(m_Distance.m_Distance));
    if (m_Loop) parameters.push_back(std::make_shared<Audio_Loop>(1.0f));
    if (m_Gui) parameters.push_back(std::make_shared<Audio_Gui>(1.0f));
    parameters.push_back(std::make_shared<Audio_Delay>(random.Between(m_DelayMin, m_DelayMax)));
    // For a loop this is also the fade-in time; other sounds start at full level.
    if (m_Loop) parameters.push_back(std::make_shared<Audio_PauseStopTime>(m_StartPauseStopTime));
    if (m_Music) parameters.push_back(std::make_shared<Audio_Music>(1.0f));
    // Must happen before the new element is created, or `Stop` would end the new sound instead of
    // the previous one.
    if (m_CutPrevAudio) CutPrevious(destination);
    m_AudioElement = SoundManager::Instance->CreateAudioElement(key, destination, std::move(parameters));
    return m_AudioElement;
}

void AudioPlayer::CutPrevious(const Ref<SceneObject>& destination) {
    // The last sound may have been played on another destination, where the search below wouldn't
    // find it.
    Stop();
    if (!destination) return;
    std::vector<SceneObject*> children = destination->Children();
    // Controllers sit on child objects of the destination, so this also stops sounds that other
    // players started there.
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
