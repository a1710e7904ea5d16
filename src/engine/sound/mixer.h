#pragma once

#include "engine/sound/waveform.h"

#include <memory>
#include <mutex>
#include <span>
#include <vector>

namespace engine {

// Adds up the playing sounds, and ducks them so that many together are hardly louder than one.
//
// It plans with each waveform's known power instead of reacting to its own output. So a sound that joins a crowd starts
// at its ducked level, with no burst before it. Loops are ducked only by other loops, so that music and ambience don't
// pump; effects share the power that the loops leave.
//
// The game's thread controls the voices, and the audio thread calls `Mix`.
class Mixer {
public:
    static constexpr int Rate = 48000;      // stereo frames a second
    static constexpr size_t MaxVoices = 48; // more at once than anybody can tell apart

    struct Controls {
        float volume = 1; // 0 to 1
        float pitch = 1;  // 2 is twice as fast and an octave higher
        float pan = 0;    // -1 is left, 1 is right
        bool loop = false;
    };

    // Starts a voice at an offset, and returns its id; 0 if all voices are busy.
    uint32_t Start(std::shared_ptr<const Waveform> waveform, double seconds, Controls controls);
    // These two glide, so that they don't click. They ignore the id of a voice that has ended.
    void Set(uint32_t id, Controls controls);
    void Stop(uint32_t id);

    // Writes the next frames, left and right interleaved. The ducking is updated once for each call.
    void Mix(std::span<float> frames);
    // Drops the effects that were started since the last call of `Mix`.
    void DropWaiting();

private:
    struct Voice {
        uint32_t id;
        std::shared_ptr<const Waveform> waveform;
        double seconds; // into the waveform
        Controls controls;
        bool isStopping = false;
        float duck = 1;            // the gain that the other voices allow
        float left = 0, right = 0; // the current gains

        float Power() const;
        bool HasBegun() const { return left + right > 0; }
        bool HasEnded() const;
        void AddTo(std::span<float> frames);
    };

    Voice* Find(uint32_t id);
    float PowerOfAll(bool loops) const;
    float Duck(bool loops, float allowedPower, float seconds);

    std::mutex m_Mutex; // guards the members below
    std::vector<Voice> m_Voices;
    uint32_t m_LastId = 0;
};

} // namespace engine
