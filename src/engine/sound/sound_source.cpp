#include "engine/sound/sound_source.h"

#include "engine/basics/console.h"
#include "engine/data/fields.h"
#include "engine/drawing/camera.h"
#include "engine/loop/time.h"
#include "engine/objects/scene_object.h"

#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>

namespace engine {

namespace {

constexpr int VoiceCount = 48; // more at once than anybody can tell apart
ALCdevice* g_Device = nullptr;
ALCcontext* g_Context = nullptr;
std::vector<uint32_t> g_FreeVoices;

uint32_t TakeVoice() {
    if (g_FreeVoices.empty()) return 0;
    uint32_t voice = g_FreeVoices.back();
    g_FreeVoices.pop_back();
    return voice;
}

} // namespace

FIELDS(SoundSource, Component, m_Clip, m_Volume, m_Pitch, m_Loop, m_PlayOnEnable, m_Placement)

void SoundSource::EnableStep() {
    if (m_PlayOnEnable && m_Clip) Play();
}

void SoundSource::Play() {
    Stop();
    if (!m_Clip || !ActiveAndEnabled()) return;
    m_IsPlaying = true;
    m_Played = 0;
    if (uint32_t buffer = m_Clip->Buffer(); buffer && (m_Voice = TakeVoice())) {
        alSourcei(m_Voice, AL_BUFFER, static_cast<ALint>(buffer));
        Update();
        alSourcePlay(m_Voice);
    }
}

void SoundSource::Stop() {
    m_IsPlaying = false;
    if (!m_Voice) return;
    if (SoundDevice::IsOpen()) {
        alSourceStop(m_Voice);
        alSourcei(m_Voice, AL_BUFFER, 0);
        g_FreeVoices.push_back(m_Voice);
    }
    m_Voice = 0;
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

void SoundDevice::Open() {
    g_Device = alcOpenDevice(nullptr);
    g_Context = g_Device ? alcCreateContext(g_Device, nullptr) : nullptr;
    if (!g_Context) {
        Console::Write(Severity::Info, "no sound device: the game plays in silence");
        return Close();
    }
    alcMakeContextCurrent(g_Context);
    alDistanceModel(AL_NONE); // the game says itself how loud a distant thing is
    for (int i = 0; i < VoiceCount; i++) {
        uint32_t voice = 0;
        alGenSources(1, &voice);
        if (alGetError() != AL_NO_ERROR) break;
        alSourcei(voice, AL_SOURCE_RELATIVE, AL_TRUE);
        g_FreeVoices.push_back(voice);
    }
}

void SoundDevice::Close() {
    for (uint32_t voice : g_FreeVoices) alDeleteSources(1, &voice);
    g_FreeVoices.clear();
    alcMakeContextCurrent(nullptr);
    if (g_Context) alcDestroyContext(g_Context);
    if (g_Device) alcCloseDevice(g_Device);
    g_Context = nullptr;
    g_Device = nullptr;
}

bool SoundDevice::IsOpen() { return g_Context != nullptr; }

void SoundDevice::Pause(bool paused) {
    if (!IsOpen() || !alcIsExtensionPresent(g_Device, "ALC_SOFT_pause_device")) return;
    auto function = reinterpret_cast<void (*)(ALCdevice*)>(
        alcGetProcAddress(g_Device, paused ? "alcDevicePauseSOFT" : "alcDeviceResumeSOFT"));
    if (function) function(g_Device);
}

} // namespace engine
