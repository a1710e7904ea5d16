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
    Update();
}

void SoundSource::Stop() {
    m_IsPlaying = false;
    ReleaseVoice();
}

void SoundSource::ReleaseVoice() {
    if (m_Voice) SoundDevice::GiveBack(std::exchange(m_Voice, 0));
}

void SoundSource::LateFrameStep() {
    if (!m_IsPlaying) return;
    if (!m_Clip) return Stop();
    m_Played += Time::UnscaledDelta() * std::max(0.0f, m_Pitch);
    if (double length = m_Clip->Length(); m_Played >= length) {
        if (!m_Loop || length <= 0) return Stop();
        m_Played = std::fmod(m_Played, length);
    }
    Update();
}

// Voices are scarce and most loops are silent most of the time, so only an audible source holds one.
void SoundSource::Update() {
    if (m_Volume <= 0 || !SoundDevice::IsOpen() || !m_Clip->Ready()) return ReleaseVoice();
    bool resumes = !m_Voice;
    if (resumes) m_Voice = SoundDevice::TakeVoice();
    if (!m_Voice) return;
    Camera* camera = m_Placement > 0 ? Camera::Main() : nullptr;
    float side = camera ? camera->WorldToViewport(Host().Position()).x * 2 - 1 : 0;
    side = std::clamp(side, -1.0f, 1.0f) * m_Placement * 0.6f; // never in one ear alone
    alSource3f(m_Voice, AL_POSITION, side, 0, -std::sqrt(1 - side * side));
    alSourcef(m_Voice, AL_GAIN, Clamp01(m_Volume));
    alSourcef(m_Voice, AL_PITCH, std::clamp(m_Pitch, 0.05f, 8.0f));
    alSourcei(m_Voice, AL_LOOPING, m_Loop);
    if (!resumes) return;
    alSourcei(m_Voice, AL_BUFFER, static_cast<ALint>(m_Clip->Buffer()));
    alSourcef(m_Voice, AL_SEC_OFFSET, static_cast<float>(m_Played));
    alSourcePlay(m_Voice);
}

COMPONENTS(SoundSource)

} // namespace engine
