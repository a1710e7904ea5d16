#pragma once

#include "engine/data/asset.h"

#include <cstdint>
#include <filesystem>
#include <future>
#include <memory>
#include <vector>

namespace engine {

// A recorded sound. Clips in `content/sounds` are loaded by path, such as "pick-wood-1".
class SoundClip final : public Asset {
public:
    SoundClip(std::vector<int16_t> samples, int channels, int rate);
    ~SoundClip() override;
    // Throws FormatError. A long sound is decoded on another thread, so that music starts without a hitch.
    static std::shared_ptr<SoundClip> Read(const std::filesystem::path& file);

    float Length() const; // seconds
    // Returns false while it is being decoded.
    bool Ready() const;

    // Returns the sound device's buffer, created on first use; 0 without a device. Blocks until `Ready`.
    uint32_t Buffer() const;

private:
    using Samples = std::vector<int16_t>;
    SoundClip(std::future<Samples> samples, size_t count, int channels, int rate);

    mutable std::future<Samples> m_Samples; // handed to the device at first use
    size_t m_Count;                         // of samples, in all channels
    int m_Channels, m_Rate;
    mutable uint32_t m_Buffer = 0;
};

} // namespace engine
