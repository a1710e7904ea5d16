#include "engine/sound/sound_device.h"

#include "engine/basics/console.h"
#include "engine/basics/registration.h"
#include "engine/data/resources.h"
#include "engine/sound/mixer.h"
#include "engine/sound/sound_clip.h"

#include <SDL.h>

namespace engine {

namespace {

constexpr Uint16 BufferFrames = 1024; // 21 ms

SDL_AudioDeviceID g_Device = 0;
std::unique_ptr<Mixer> g_Mixer; // exists while the device is open

// Runs on the audio thread.
void FillBuffer(void*, Uint8* bytes, int size) {
    g_Mixer->Mix({reinterpret_cast<float*>(bytes), static_cast<size_t>(size) / sizeof(float)});
}

void AddSoundAssets() { Resources::AddKind<SoundClip>("sounds", SoundClip::Read); }

} // namespace

AT_REGISTRATION(AddSoundAssets)

void SoundDevice::Open() {
    SDL_AudioSpec format{};
    format.freq = Mixer::Rate;
    format.format = AUDIO_F32SYS;
    format.channels = 2;
    format.samples = BufferFrames;
    format.callback = FillBuffer;
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) == 0) g_Device = SDL_OpenAudioDevice(nullptr, 0, &format, nullptr, 0);
    if (!g_Device) return Console::Write(Severity::Info, "no sound device: the game plays in silence");
    g_Mixer = std::make_unique<Mixer>();
    Pause(false); // a device opens paused
}

void SoundDevice::Close() {
    if (!g_Device) return;
    SDL_CloseAudioDevice(std::exchange(g_Device, 0));
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
    g_Mixer.reset();
}

void SoundDevice::Pause(bool paused) {
    if (g_Device) SDL_PauseAudioDevice(g_Device, paused);
}

Mixer* SoundDevice::GetMixer() { return g_Mixer.get(); }

} // namespace engine
