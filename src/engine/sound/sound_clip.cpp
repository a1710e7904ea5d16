#include "engine/sound/sound_clip.h"

#include "engine/basics/errors.h"
#include "engine/sound/sound_device.h"

#include <AL/al.h>
#include <sndfile.h>

namespace engine {

namespace {

constexpr int LongSeconds = 3;

std::future<std::vector<int16_t>> AtHand(std::vector<int16_t> samples) {
    std::promise<std::vector<int16_t>> promise;
    promise.set_value(std::move(samples));
    return promise.get_future();
}

// Decodes and closes `sound`. A truncated file is padded with silence.
std::vector<int16_t> Decode(SNDFILE* sound, SF_INFO info) {
    std::vector<int16_t> samples(static_cast<size_t>(info.frames * info.channels));
    sf_readf_short(sound, samples.data(), info.frames);
    sf_close(sound);
    return samples;
}

} // namespace

SoundClip::SoundClip(Samples samples, int channels, int rate)
    : m_Count(samples.size())
    , m_Channels(channels)
    , m_Rate(rate) {
    m_Samples = AtHand(std::move(samples));
}

SoundClip::SoundClip(std::future<Samples> samples, size_t count, int channels, int rate)
    : m_Samples(std::move(samples))
    , m_Count(count)
    , m_Channels(channels)
    , m_Rate(rate) {}

SoundClip::~SoundClip() {
    if (m_Buffer && SoundDevice::IsOpen()) alDeleteBuffers(1, &m_Buffer);
}

float SoundClip::Length() const {
    return static_cast<float>(m_Count) / static_cast<float>(m_Channels) / static_cast<float>(m_Rate);
}

bool SoundClip::Ready() const {
    return !m_Samples.valid() || m_Samples.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
}

uint32_t SoundClip::Buffer() const {
    if (m_Buffer || !SoundDevice::IsOpen()) return m_Buffer;
    Samples samples = m_Samples.get();
    alGenBuffers(1, &m_Buffer);
    alBufferData(m_Buffer, m_Channels == 2 ? AL_FORMAT_STEREO16 : AL_FORMAT_MONO16, samples.data(),
                 static_cast<ALsizei>(samples.size() * sizeof(int16_t)), m_Rate);
    return m_Buffer;
}

std::shared_ptr<SoundClip> SoundClip::Read(const std::filesystem::path& file) {
    SF_INFO info{};
    SNDFILE* sound = sf_open(file.c_str(), SFM_READ, &info);
    if (!sound) throw FormatError(sf_strerror(nullptr));
    if (info.frames <= 0 || info.frames == SF_COUNT_MAX || info.channels > 2) {
        sf_close(sound);
        throw FormatError("expected a sound with one or two channels");
    }
    auto samples = info.frames > LongSeconds * info.samplerate ? std::async(std::launch::async, Decode, sound, info)
                                                               : AtHand(Decode(sound, info));
    auto count = static_cast<size_t>(info.frames * info.channels);
    return std::shared_ptr<SoundClip>(new SoundClip(std::move(samples), count, info.channels, info.samplerate));
}

} // namespace engine
