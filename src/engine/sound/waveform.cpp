#include "engine/sound/waveform.h"

#include "engine/maths/vectors.h"

#include <algorithm>
#include <cmath>

namespace engine {

namespace {

constexpr float FullScale = 32768;
constexpr float Tiny = 1e-9f; // keeps the filter from decaying into denormal numbers, which are slow
constexpr int SlicesPerSecond = 50;
constexpr size_t SlicesPerPeak = 10; // 0.2 seconds, over which the ear judges a short sound

// The weighting of ITU-R BS.1770, to the first order: the ear hears high tones 4 dB louder.
constexpr float ShelfHertz = 1500, ShelfGain = 0.75f;
constexpr float LufsOfFullPower = -0.691f;

// Returns the weighted mean square of each slice.
std::vector<float> SlicePowers(const std::vector<int16_t>& samples, int rate) {
    const auto sliceSize = static_cast<size_t>(std::max(1, rate / SlicesPerSecond));
    const float follow = 1 - std::exp(-2 * Pi * ShelfHertz / static_cast<float>(rate));
    std::vector<float> powers;
    float low = 0;
    for (size_t start = 0; start < samples.size(); start += sliceSize) {
        float sum = 0;
        for (size_t i = start; i < std::min(start + sliceSize, samples.size()); i++) {
            float sample = samples[i] / FullScale + Tiny;
            low += (sample - low) * follow;
            float weighted = sample + (sample - low) * ShelfGain;
            sum += weighted * weighted;
        }
        powers.push_back(sum / static_cast<float>(sliceSize));
    }
    return powers;
}

} // namespace

float PowerOf(float lufs) { return std::pow(10.0f, (lufs - LufsOfFullPower) / 10); }

Waveform::Waveform(std::vector<int16_t> samples, int rate)
    : m_Samples(std::move(samples))
    , m_Rate(rate) {
    const std::vector<float> powers = SlicePowers(m_Samples, rate);
    m_PeakPowers.resize(powers.size() + SlicesPerPeak - 1);
    for (size_t i = 0; i < powers.size(); i++) {
        m_MeanPower += powers[i] / static_cast<float>(powers.size());
        for (size_t last = i; last < i + SlicesPerPeak; last++) m_PeakPowers[last] += powers[i] / SlicesPerPeak;
    }
    for (size_t i = m_PeakPowers.size() - 1; i > 0; i--)
        m_PeakPowers[i - 1] = std::max(m_PeakPowers[i - 1], m_PeakPowers[i]);
}

float Waveform::PeakPowerFrom(double seconds) const {
    auto slice = static_cast<size_t>(seconds * SlicesPerSecond);
    return slice < m_PeakPowers.size() ? m_PeakPowers[slice] : 0;
}

// A Catmull-Rom spline through four samples: straight lines would add an audible hiss.
float Waveform::At(double seconds, bool loop) const {
    double position = seconds * m_Rate;
    auto index = static_cast<ptrdiff_t>(position);
    auto t = static_cast<float>(position - static_cast<double>(index));
    float a = Sample(index - 1, loop), b = Sample(index, loop), c = Sample(index + 1, loop),
          d = Sample(index + 2, loop);
    return b + t / 2 * (c - a + t * (2 * a - 5 * b + 4 * c - d + t * (3 * (b - c) + d - a)));
}

float Waveform::Sample(ptrdiff_t index, bool loop) const {
    const ptrdiff_t count = std::ssize(m_Samples);
    if (index < 0 || index >= count) {
        if (!loop || count == 0) return 0;
        index = (index + count) % count;
    }
    return m_Samples[static_cast<size_t>(index)] / FullScale;
}

} // namespace engine
