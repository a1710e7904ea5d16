#include "game/abilities/actions/audio_on_press.h"

#include "engine/objects/component_class.h"

namespace game {

FIELDS(AudioOnPress, InteractableObject, m_AudioPlayer, m_StopPreveousAudio)

void AudioOnPress::Play() {
    if (m_StopPreveousAudio && m_Audio) m_Audio->Stop();
    m_Audio = m_AudioPlayer.Play(&Host());
}

void AudioOnDown::ActionDown(Vector3 mousePosition, int index) {
    AudioOnPress::ActionDown(mousePosition, index);
    AnswerOnce();
}

void AudioOnUp::ActionUp(Vector3 mousePosition) {
    AudioOnPress::ActionUp(mousePosition);
    Play();
}

COMPONENTS(AudioOnDown, AudioOnUp)

} // namespace game
