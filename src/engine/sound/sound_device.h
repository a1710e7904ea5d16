#pragma once

#include <cstdint>

namespace engine {

// The loudspeaker. Everything works without one.
class SoundDevice {
public:
    static void Open();
    static void Close();
    static bool IsOpen();
    // While the game is in the background.
    static void Pause(bool paused);

    // For sources alone: one of the sounds that can be heard at once, or 0 when none is free.
    static uint32_t TakeVoice();
    static void GiveBack(uint32_t voice);
};

} // namespace engine
