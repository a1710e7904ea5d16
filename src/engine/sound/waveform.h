#pragma once

#include <cstddef>
#include <cstdint>
#include <vector>

namespace engine {

// Converts a loudness in LUFS to a power. The powers of unrelated sounds add up.
float PowerOf(float lufs);

// The decoded mono samples of a sound, and their power. Immutable, so that the audio thread can share it.
class Waveform {
public:
    Waveform(std::vector<int16_t> samples, int rate);

    double Length() const { return static_cast<double>(m_Samples.size()) / m_Rate; } // seconds
    // Returns the interpolated sample, -1 to 1. Beyond the ends a loop repeats, and any other sound is silent.
    float At(double seconds, bool loop) const;

    float MeanPower() const { return m_MeanPower; }
    // Returns the power of the loudest 0.2 seconds that aren't over at that time.
    float PeakPowerFrom(double seconds) const;

private:
    float Sample(ptrdiff_t index, bool loop) const;

    std::vector<int16_t> m_Samples;
    int m_Rate; // samples a second
    float m_MeanPower = 0;
    std::vector<float> m_PeakPowers; // for each slice of the sound
};

} // namespace engine
