#include "engine/sound/sound_source.h"

#include "engine/basics/time.h"
#include "engine/drawing/camera.h"
#include "engine/objects/component_class.h"
#include "engine/objects/scene_object.h"
#include "engine/records/fields.h"
#include "engine/sound/mixer.h"
#include "engine/sound/sound_device.h"

namespace engine {

static constexpr float WidestPan = 0.6f; // never in one ear alone
// A clip that is decoded this soon after `Play` starts from its beginning, so that it keeps its attack.
static constexpr double MaxLateSeconds = 0.1;

FIELDS(SoundSource, Component, m_Clip, m_Volume, m_Pitch, m_Loop, m_PlayOnEnable, m_Placement)

void SoundSource::EnableStep() {
    if (m_PlayOnEnable && m_Clip) Play();
}

void SoundSource::Play() {
    Stop();
    if (!m_Clip || !ActiveAndEnabled()) return;
    m_IsPlaying = true;
    m_Played = 0;
    UpdateVoice();
}

void SoundSource::Stop() {
    m_IsPlaying = false;
    ReleaseVoice();
}

void SoundSource::ReleaseVoice() {
    if (Mixer* mixer = SoundDevice::GetMixer(); mixer && m_Voice) mixer->Stop(m_Voice);
    m_Voice = 0;
}

void SoundSource::LateFrameStep() {
    if (!m_IsPlaying) return;
    if (!m_Clip) return Stop();
    m_Played += Time::UnscaledDelta() * std::max(0.0f, m_Pitch);
    double length = m_Clip->Length();
    if (m_Played >= length && m_Loop && length > 0) m_Played = std::fmod(m_Played, length);
    UpdateVoice();
    if (m_Played < length) return;
    m_IsPlaying = false;
    m_Voice = 0; // the device lags behind the frames, so the voice plays to its own end
}

// Voices are scarce and most loops are silent most of the time, so only an audible source holds one.
void SoundSource::UpdateVoice() {
    Mixer* mixer = SoundDevice::GetMixer();
    std::shared_ptr<const Waveform> waveform = mixer && m_Volume > 0 ? m_Clip->GetWaveform() : nullptr;
    if (!waveform) return ReleaseVoice();
    Camera* camera = m_Placement > 0 ? Camera::Main() : nullptr;
    float side = camera ? camera->WorldToViewport(Host().Position()).x * 2 - 1 : 0;
    Mixer::Controls controls{.volume = Clamp01(m_Volume),
                             .pitch = std::clamp(m_Pitch, 0.05f, 8.0f),
                             .pan = std::clamp(side, -1.0f, 1.0f) * m_Placement * WidestPan,
                             .loop = m_Loop};
    // One number that is NaN or infinite would silence everything that is mixed with it.
    if (!std::isfinite(controls.volume + controls.pitch + controls.pan)) return ReleaseVoice();
    if (m_Voice)
        mixer->Set(m_Voice, controls);
    else
        m_Voice = mixer->Start(std::move(waveform), m_Played < MaxLateSeconds ? 0 : m_Played, controls);
}

COMPONENTS(SoundSource)

} // namespace engine
