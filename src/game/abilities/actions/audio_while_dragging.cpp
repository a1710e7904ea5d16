#include "game/abilities/actions/audio_while_dragging.h"

#include "engine/basics/time.h"
#include "engine/objects/component_class.h"
#include "services/sound/audio_controller.h"

namespace game {

static constexpr float MinMovement = 0.05f; // units in a frame

FIELDS(AudioWhileDragging, AudioLoopOnDown, m_DistanceDiv, m_VolumeMul)

// Ignores any movement since the last drag, which must make no sound.
void AudioWhileDragging::ActionDown(Vector3 mousePosition, int index) {
    m_LastPosition = Host().Position();
    AudioLoopOnDown::ActionDown(mousePosition, index);
}

void AudioWhileDragging::ActionStay(Vector3) {
    Vector3 position = Host().Position(), distance = position - m_LastPosition;
    m_LastPosition = position;
    Drag({distance.x, distance.y, 0});
}

void AudioWhileDragging::Drag(Vector3 distance) {
    bool isMoving = distance.Length() > MinMovement && m_SoundEnabled;
    Pause(!isMoving);
    if (!isMoving || !m_Audio || !m_Audio->GetController()) return;
    float speed = distance.XY().Length() / Time::Delta();
    m_Audio->GetController()->SetVolume(m_VolumeMul * std::min(speed / m_DistanceDiv, 1.0f), AudioVolumeType::Clip);
}

COMPONENTS(AudioWhileDragging)

} // namespace game
