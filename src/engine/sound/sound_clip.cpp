#include "engine/sound/sound_clip.h"

#include "engine/basics/errors.h"
#include "engine/sound/sound_device.h"

#include <AL/al.h>
#include <sndfile.h>

namespace engine {

SoundClip::SoundClip(std::vector<int16_t> samples, int channels, int rate)
    : m_Samples(std::move(samples))
    , m_Channels(channels)
    , m_Rate(rate) {}

SoundClip::~SoundClip() {
    if (m_Buffer && SoundDevice::IsOpen()) alDeleteBuffers(1, &m_Buffer);
}

float SoundClip::Length() const {
    return static_cast<float>(m_Samples.size()) / static_cast<float>(m_Channels) / static_cast<float>(m_Rate);
}

uint32_t SoundClip::Buffer() const {
    if (m_Buffer || !SoundDevice::IsOpen()) return m_Buffer;
    alGenBuffers(1, &m_Buffer);
    alBufferData(m_Buffer, m_Channels == 2 ? AL_FORMAT_STEREO16 : AL_FORMAT_MONO16, m_Samples.data(),
                 static_cast<ALsizei>(m_Samples.size() * sizeof(int16_t)), m_Rate);
    return m_Buffer;
}

std::shared_ptr<SoundClip> SoundClip::Read(const std::filesystem::path& file) {
    SF_INFO info{};
    SNDFILE* sound = sf_open(file.c_str(), SFM_READ, &info);
    if (!sound) throw FormatError(sf_strerror(nullptr));
    std::vector<int16_t> samples(static_cast<size_t>(info.frames * info.channels));
    sf_count_t read = sf_readf_short(sound, samples.data(), info.frames);
    sf_close(sound);
    if (read <= 0 || info.channels > 2) throw FormatError("expected a sound with one or two channels");
    samples.resize(static_cast<size_t>(read * info.channels));
    return std::make_shared<SoundClip>(std::move(samples), info.channels, info.samplerate);
}

} // namespace engine
