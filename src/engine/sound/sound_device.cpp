#include "engine/sound/sound_device.h"

#include "engine/basics/console.h"
#include "engine/basics/registration.h"
#include "engine/data/resources.h"
#include "engine/sound/sound_source.h"

#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>

namespace engine {

static constexpr int VoiceCount = 48; // more at once than anybody can tell apart

static ALCdevice* g_Device = nullptr;
static ALCcontext* g_Context = nullptr;
static std::vector<uint32_t> g_FreeVoices;

static void AddSoundAssets() { Resources::AddKind<SoundClip>("sounds", SoundClip::Read); }
AT_REGISTRATION(AddSoundAssets)

void SoundDevice::Open() {
    g_Device = alcOpenDevice(nullptr);
    g_Context = g_Device ? alcCreateContext(g_Device, nullptr) : nullptr;
    if (!g_Context) {
        Console::Write(Severity::Info, "no sound device: the game plays in silence");
        return Close();
    }
    alcMakeContextCurrent(g_Context);
    alDistanceModel(AL_NONE); // the game attenuates distant sounds itself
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

uint32_t SoundDevice::TakeVoice() {
    if (g_FreeVoices.empty()) return 0;
    uint32_t voice = g_FreeVoices.back();
    g_FreeVoices.pop_back();
    return voice;
}

void SoundDevice::GiveBack(uint32_t voice) {
    if (!IsOpen()) return; // already freed with the device
    alSourceStop(voice);
    alSourcei(voice, AL_BUFFER, 0);
    g_FreeVoices.push_back(voice);
}

} // namespace engine
