#include "engine/sound/sound_clip.h"

#include "engine/basics/errors.h"
#include "engine/sound/waveform.h"

#include <numeric>
#include <sndfile.h>

namespace engine {

namespace {

constexpr float LongSeconds = 3;

// Decodes and closes `sound`. A truncated file is padded with silence.
std::shared_ptr<const Waveform> Decode(SNDFILE* sound, SF_INFO info) {
    std::vector<int16_t> samples(static_cast<size_t>(info.frames * info.channels));
    sf_readf_short(sound, samples.data(), info.frames);
    sf_close(sound);
    if (info.channels > 1) {
        auto mono = samples.begin();
        for (auto frame = samples.begin(); frame != samples.end(); frame += info.channels)
            *mono++ = static_cast<int16_t>(std::accumulate(frame, frame + info.channels, 0) / info.channels);
        samples.erase(mono, samples.end());
    }
    return std::make_shared<Waveform>(std::move(samples), info.samplerate);
}

} // namespace

SoundClip::SoundClip(std::vector<int16_t> monoSamples, int rate)
    : m_Length(static_cast<float>(monoSamples.size()) / static_cast<float>(rate)) {
    std::promise<std::shared_ptr<const Waveform>> promise;
    promise.set_value(std::make_shared<Waveform>(std::move(monoSamples), rate));
    m_Waveform = promise.get_future();
}

SoundClip::SoundClip(FutureWaveform waveform, float length)
    : m_Waveform(std::move(waveform))
    , m_Length(length) {}

std::shared_ptr<SoundClip> SoundClip::Read(const std::filesystem::path& file) {
    SF_INFO info{};
    SNDFILE* sound = sf_open(file.c_str(), SFM_READ, &info);
    if (!sound) throw FormatError(sf_strerror(nullptr));
    if (info.frames <= 0 || info.frames == SF_COUNT_MAX) {
        sf_close(sound);
        throw FormatError("the sound is empty, or its length is unknown");
    }
    float length = static_cast<float>(info.frames) / static_cast<float>(info.samplerate);
    bool isLong = length > LongSeconds;
    FutureWaveform waveform = std::async(isLong ? std::launch::async : std::launch::deferred, Decode, sound, info);
    if (!isLong) waveform.wait();
    return std::shared_ptr<SoundClip>(new SoundClip(std::move(waveform), length));
}

std::shared_ptr<const Waveform> SoundClip::GetWaveform() const {
    return m_Waveform.wait_for(std::chrono::seconds(0)) == std::future_status::ready ? m_Waveform.get() : nullptr;
}

} // namespace engine
