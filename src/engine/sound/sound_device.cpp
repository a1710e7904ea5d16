#include "engine/sound/sound_device.h"

#include "engine/basics/console.h"
#include "engine/basics/registration.h"
#include "engine/data/resources.h"
#include "engine/sound/mixer.h"
#include "engine/sound/sound_clip.h"

#include <SDL.h>
#include <atomic>
#include <chrono>

namespace engine {

namespace {

constexpr Uint16 BufferFrames = 1024; // 21 ms
constexpr std::chrono::seconds RetryInterval{2};
// After a longer one, the effects that were waiting for the device would all be heard at once, and late.
constexpr std::chrono::milliseconds LongestGap{500};

SDL_AudioDeviceID g_Device = 0;
std::unique_ptr<Mixer> g_Mixer; // exists from `Open` to `Close`, also while the device is lost
std::chrono::steady_clock::time_point g_NextTry;
std::atomic<bool> g_Paused = false;
// Only the audio thread uses these while the device is open.
bool g_WasPaused = true; // in the last buffer
std::chrono::steady_clock::time_point g_LastBuffer;

// Runs on the audio thread. A pause holds the voices where they are, and both its ends take one buffer to fade.
void FillBuffer(void*, Uint8* bytes, int size) {
    std::span frames(reinterpret_cast<float*>(bytes), static_cast<size_t>(size) / sizeof(float));
    const auto now = std::chrono::steady_clock::now();
    const bool isLate = now - std::exchange(g_LastBuffer, now) > LongestGap;
    const bool paused = g_Paused, fades = paused != std::exchange(g_WasPaused, paused);
    if (paused && !fades) {
        std::ranges::fill(frames, 0.0f);
        return;
    }
    if (isLate) g_Mixer->DropWaiting();
    g_Mixer->Mix(frames);
    if (!fades) return;
    const float step = 1 / static_cast<float>(frames.size());
    for (size_t i = 0; i < frames.size(); i++) frames[i] *= step * static_cast<float>(paused ? frames.size() - i : i);
}

void OpenDevice() {
    SDL_AudioSpec format{};
    format.freq = Mixer::Rate;
    format.format = AUDIO_F32SYS;
    format.channels = 2;
    format.samples = BufferFrames;
    format.callback = FillBuffer;
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) == 0) g_Device = SDL_OpenAudioDevice(nullptr, 0, &format, nullptr, 0);
    if (!g_Device) return;
    SDL_PauseAudioDevice(g_Device, 0); // it opens paused
    // While a sound server restarts, another driver could take the sound card from it.
    SDL_SetHint(SDL_HINT_AUDIODRIVER, SDL_GetCurrentAudioDriver());
}

void CloseDevice() {
    if (g_Device) SDL_CloseAudioDevice(std::exchange(g_Device, 0));
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

void AddSoundAssets() { Resources::AddKind<SoundClip>("sounds", SoundClip::Read); }

} // namespace

AT_REGISTRATION(AddSoundAssets)

void SoundDevice::Open() {
    g_Paused = false;
    g_Mixer = std::make_unique<Mixer>();
    g_LastBuffer = std::chrono::steady_clock::now();
    OpenDevice();
    if (g_Device) return;
    Close();
    Console::Write(Severity::Info, "no sound device: the game plays in silence");
}

void SoundDevice::Close() {
    if (!g_Mixer) return;
    CloseDevice();
    g_Mixer.reset();
}

void SoundDevice::Reconnect() {
    if (!g_Mixer || SDL_GetAudioDeviceStatus(g_Device) != SDL_AUDIO_STOPPED) return;
    const auto now = std::chrono::steady_clock::now();
    if (now < g_NextTry) return;
    g_NextTry = now + RetryInterval;
    CloseDevice();
    OpenDevice();
}

void SoundDevice::Pause(bool paused) { g_Paused = paused; }

Mixer* SoundDevice::GetMixer() { return g_Mixer.get(); }

} // namespace engine
