#include "engine/sound/mixer.h"

#include "engine/maths/vectors.h"

#include <algorithm>
#include <cmath>

namespace engine {

namespace {

// A room averages -26 LUFS, and nothing may be more than 6 LU above that (see content/sounds/README.md).
constexpr float AllLufs = -20.8f;
constexpr float LoopsLufs = -25.2f;

constexpr float RecoveryDecibelsPerSecond = 8;
constexpr float GlidePerFrame = 1 / (0.004f * Mixer::Rate); // a time constant of 4 ms
constexpr float SilentGain = 0.0001f;

} // namespace

uint32_t Mixer::Start(std::shared_ptr<const Waveform> waveform, double seconds, Controls controls) {
    std::lock_guard lock(m_Mutex);
    if (std::ranges::count(m_Voices, false, &Voice::isStopping) >= static_cast<ptrdiff_t>(MaxVoices)) return 0;
    m_Voices.push_back({++m_LastId, std::move(waveform), seconds, controls});
    return m_LastId;
}

void Mixer::Set(uint32_t id, Controls controls) {
    std::lock_guard lock(m_Mutex);
    if (Voice* voice = Find(id)) voice->controls = controls;
}

void Mixer::Stop(uint32_t id) {
    std::lock_guard lock(m_Mutex);
    if (Voice* voice = Find(id)) voice->isStopping = true;
}

Mixer::Voice* Mixer::Find(uint32_t id) {
    auto found = std::ranges::find(m_Voices, id, &Voice::id);
    return found == m_Voices.end() ? nullptr : &*found;
}

void Mixer::Mix(std::span<float> frames) {
    std::lock_guard lock(m_Mutex);
    float seconds = static_cast<float>(frames.size() / 2) / Rate;
    float loopsPower = Duck(true, PowerOf(LoopsLufs), seconds);
    Duck(false, PowerOf(AllLufs) - loopsPower, seconds);

    std::ranges::fill(frames, 0.0f);
    for (Voice& voice : m_Voices) voice.AddTo(frames);
    std::erase_if(m_Voices, [](const Voice& voice) { return voice.HasEnded(); });
}

void Mixer::DropWaiting() {
    std::lock_guard lock(m_Mutex);
    std::erase_if(m_Voices, [](const Voice& voice) { return !voice.controls.loop && !voice.HasBegun(); });
}

// Ducks the loops or the effects to the allowed power, and returns their power after that.
float Mixer::Duck(bool loops, float allowedPower, float seconds) {
    float power = PowerOfAll(loops);
    float gain = power > allowedPower ? std::sqrt(allowedPower / power) : 1;
    float recovery = std::pow(10.0f, RecoveryDecibelsPerSecond * seconds / 20);
    for (Voice& voice : m_Voices)
        if (voice.controls.loop == loops) voice.duck = std::min(gain, voice.duck * recovery);
    return std::min(power, allowedPower);
}

// Copies of one waveform may be in phase, so their amplitudes add up, not their powers.
float Mixer::PowerOfAll(bool loops) const {
    float sum = 0;
    for (const Voice& a : m_Voices)
        for (const Voice& b : m_Voices)
            if (a.waveform == b.waveform && a.controls.loop == loops && b.controls.loop == loops)
                sum += std::sqrt(a.Power() * b.Power());
    return sum;
}

float Mixer::Voice::Power() const {
    if (isStopping) return 0;
    return controls.volume * controls.volume *
           (controls.loop ? waveform->MeanPower() : waveform->PeakPowerFrom(seconds));
}

// A short effect outlasts its samples while its power still counts, so that a quick series is ducked like a crowd.
bool Mixer::Voice::HasEnded() const {
    if (isStopping) return left + right < SilentGain;
    return !controls.loop && seconds >= waveform->Length() && waveform->PeakPowerFrom(seconds) == 0;
}

void Mixer::Voice::AddTo(std::span<float> frames) {
    const float gain = isStopping ? 0 : controls.volume * duck;
    const float angle = (controls.pan + 1) * Pi / 4; // equal power at every pan
    const float leftTarget = gain * std::cos(angle), rightTarget = gain * std::sin(angle);
    if (seconds == 0 && !controls.loop) { // an effect keeps its attack; any other voice fades in
        left = leftTarget;
        right = rightTarget;
    }
    const double step = static_cast<double>(controls.pitch) / Rate, length = waveform->Length();
    for (size_t i = 0; i + 1 < frames.size(); i += 2) {
        left += (leftTarget - left) * GlidePerFrame;
        right += (rightTarget - right) * GlidePerFrame;
        float sample = waveform->At(seconds, controls.loop);
        frames[i] += sample * left;
        frames[i + 1] += sample * right;
        seconds += step;
        if (controls.loop && seconds >= length) seconds -= length;
    }
}

} // namespace engine
