#pragma once

#include "engine/objects/asset.h"

#include <cstdint>
#include <filesystem>
#include <future>
#include <memory>
#include <vector>

namespace engine {

class Waveform;

// A recorded sound. Clips in `content/sounds` are loaded by path, such as "pick-wood-1".
class SoundClip final : public Asset {
public:
    SoundClip(std::vector<int16_t> monoSamples, int rate);
    // Throws FormatError. Reads only the length: the samples are decoded on another thread, to avoid a hitch.
    // Several channels are mixed down to one.
    static std::shared_ptr<SoundClip> Read(const std::filesystem::path& file);

    float Length() const { return m_Length; } // seconds
    // Returns null while the clip is being decoded.
    std::shared_ptr<const Waveform> GetWaveform() const;

private:
    using FutureWaveform = std::shared_future<std::shared_ptr<const Waveform>>;
    SoundClip(FutureWaveform waveform, float length);

    FutureWaveform m_Waveform;
    float m_Length;
};

} // namespace engine
