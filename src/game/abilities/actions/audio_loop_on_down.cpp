#include "game/abilities/actions/audio_loop_on_down.h"

#include "engine/objects/component_class.h"

namespace game {

FIELDS(AudioLoopOnDown, InteractableObject, m_AudioPlayer)

void AudioLoopOnDown::FirstFrameStep() {
    m_Audio = m_AudioPlayer.Play(&Host());
    Pause(true);
    m_SoundEnabled = true;
}

void AudioLoopOnDown::Pause(bool paused) {
    if (m_Audio) m_Audio->Pause(paused);
}

void AudioLoopOnDown::ActionDown(Vector3 mousePosition, int index) {
    InteractableObject::ActionDown(mousePosition, index);
    Pause(false);
}

void AudioLoopOnDown::ActionUp(Vector3 mousePosition) {
    Pause(true);
    InteractableObject::ActionUp(mousePosition);
}

COMPONENTS(AudioLoopOnDown)

} // namespace game
