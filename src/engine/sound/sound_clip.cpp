#include "engine/sound/sound_clip.h"

#include "engine/basics/errors.h"
#include "engine/data/files.h"
#include "engine/sound/sound_device.h"
#include "engine/sound/waveform.h"

#include <numeric>
#include <sndfile.h>

namespace engine {

namespace {

using SoundFile = std::unique_ptr<SNDFILE, decltype(&sf_close)>;

// Returns null if the file can't be read or its length is unknown.
SoundFile Open(const std::filesystem::path& path, SF_INFO& info) {
    SoundFile file(sf_open(path.c_str(), SFM_READ, &info), sf_close);
    if (info.frames <= 0 || info.frames == SF_COUNT_MAX) file.reset();
    return file;
}

uint64_t LittleEndian(std::string_view bytes) {
    uint64_t number = 0;
    for (size_t i = bytes.size(); i > 0; i--) number = number << 8 | static_cast<uint8_t>(bytes[i - 1]);
    return number;
}

// Returns the seconds of a complete Ogg Vorbis file, from its first and last page; 0 for any other file.
float VorbisLength(std::string_view bytes) {
    constexpr size_t CodecAt = 29, RateAt = 40;                         // in the first page
    constexpr size_t FlagsAt = 5, SampleCountAt = 6, PageHeadSize = 27; // in every page
    constexpr char EndOfStream = 4;
    size_t last = bytes.rfind("OggS");
    if (last == bytes.npos || last < RateAt + 4 || last + PageHeadSize > bytes.size()) return 0;
    if (bytes.substr(CodecAt, 6) != "vorbis" || !(bytes[last + FlagsAt] & EndOfStream)) return 0;
    uint64_t rate = LittleEndian(bytes.substr(RateAt, 4)), count = LittleEndian(bytes.substr(last + SampleCountAt, 8));
    return rate ? static_cast<float>(count) / static_cast<float>(rate) : 0;
}

// Runs in the frame that first plays the sound, so it avoids opening a Vorbis decoder, which takes a millisecond.
float ReadLength(const std::filesystem::path& path) {
    if (float length = VorbisLength(ReadFile(path).value_or("")); length > 0) return length;
    SF_INFO info{};
    if (!Open(path, info)) throw FormatError("expected a sound file that isn't empty");
    return static_cast<float>(info.frames) / static_cast<float>(info.samplerate);
}

// A truncated file is padded with silence. Returns null if the file has been removed meanwhile.
std::shared_ptr<const Waveform> Decode(const std::filesystem::path& path) {
    SF_INFO info{};
    SoundFile file = Open(path, info);
    if (!file) return nullptr;
    std::vector<int16_t> samples(static_cast<size_t>(info.frames * info.channels));
    sf_readf_short(file.get(), samples.data(), info.frames);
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
    float length = ReadLength(file);
    // Without a device only the length is needed.
    FutureWaveform waveform =
        std::async(SoundDevice::GetMixer() ? std::launch::async : std::launch::deferred, Decode, file);
    return std::shared_ptr<SoundClip>(new SoundClip(std::move(waveform), length));
}

std::shared_ptr<const Waveform> SoundClip::GetWaveform() const {
    return m_Waveform.wait_for(std::chrono::seconds(0)) == std::future_status::timeout ? nullptr : m_Waveform.get();
}

} // namespace engine
