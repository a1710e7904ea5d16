#pragma once

#include "engine/data/asset.h"

#include <cstdint>
#include <filesystem>
#include <memory>
#include <vector>

namespace engine {

// A recorded sound. Those of `content/sounds` are found by path, as "pick-wood-1".
class SoundClip final : public Asset {
public:
    SoundClip(std::vector<int16_t> samples, int channels, int rate);
    ~SoundClip() override;
    // Throws FormatError.
    static std::shared_ptr<SoundClip> Read(const std::filesystem::path& file);

    float Length() const; // seconds

    // The sound device's own copy, made at first use; 0 without a device.
    uint32_t Buffer() const;

private:
    std::vector<int16_t> m_Samples;
    int m_Channels, m_Rate;
    mutable uint32_t m_Buffer = 0;
};

} // namespace engine
