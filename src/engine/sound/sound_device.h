#pragma once

#include <cstdint>

namespace engine {

// The audio output. Everything works without one.
class SoundDevice {
public:
    static void Open();
    static void Close();
    static bool IsOpen();
    // Pauses all output while the game is in the background.
    static void Pause(bool paused);

    // Reserves one of the device's voices; returns 0 if none is free. Only `SoundSource` calls this.
    static uint32_t TakeVoice();
    static void GiveBack(uint32_t voice);
};

} // namespace engine
