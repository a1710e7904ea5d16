#include "engine/sound/sound_source.h"

#include "engine/data/fields.h"
#include "engine/drawing/camera.h"
#include "engine/loop/time.h"
#include "engine/objects/component_class.h"
#include "engine/objects/scene_object.h"
#include "engine/sound/sound_device.h"

#include <AL/al.h>

namespace engine {

FIELDS(SoundSource, Component, m_Clip, m_Volume, m_Pitch, m_Loop, m_PlayOnEnable, m_Placement)

void SoundSource::EnableStep() {
    if (m_PlayOnEnable && m_Clip) Play();
}

void SoundSource::Play() {
    Stop();
    if (!m_Clip || !ActiveAndEnabled()) return;
    m_IsPlaying = true;
    m_Played = 0;
    if (uint32_t buffer = m_Clip->Buffer(); buffer && (m_Voice = SoundDevice::TakeVoice())) {
        alSourcei(m_Voice, AL_BUFFER, static_cast<ALint>(buffer));
        Update();
        alSourcePlay(m_Voice);
    }
}

void SoundSource::Stop() {
    m_IsPlaying = false;
    if (m_Voice) SoundDevice::GiveBack(std::exchange(m_Voice, 0));
}

void SoundSource::LateFrameStep() {
    if (!m_IsPlaying) return;
    if (!m_Clip) return Stop();
    m_Played += Time::UnscaledDelta() * std::max(0.0f, m_Pitch);
    if (!m_Loop && m_Played >= m_Clip->Length()) return Stop();
    Update();
}

void SoundSource::Update() {
    if (!m_Voice || !SoundDevice::IsOpen()) return;
    Camera* camera = m_Placement > 0 ? Camera::Main() : nullptr;
    float side = camera ? camera->WorldToViewport(Host().Position()).x * 2 - 1 : 0;
    side = std::clamp(side, -1.0f, 1.0f) * m_Placement * 0.6f; // never in one ear alone
    alSource3f(m_Voice, AL_POSITION, side, 0, -std::sqrt(1 - side * side));
    alSourcef(m_Voice, AL_GAIN, Clamp01(m_Volume));
    alSourcef(m_Voice, AL_PITCH, std::clamp(m_Pitch, 0.05f, 8.0f));
    alSourcei(m_Voice, AL_LOOPING, m_Loop);
}

COMPONENTS(SoundSource)

} // namespace engine
