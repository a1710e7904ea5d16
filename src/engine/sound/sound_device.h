#pragma once

namespace engine {

class Mixer;

// The audio output. Everything works without one. It never changes the system's volume.
class SoundDevice {
public:
    static void Open();
    static void Close();
    // Pauses all output while the game is in the background.
    static void Pause(bool paused);

    // Returns the mixer that feeds the device, or null without a device.
    static Mixer* GetMixer();
};

} // namespace engine
