#pragma once

namespace engine {

class Mixer;

// The audio output. Everything works without one. It never changes the system's volume.
class SoundDevice {
public:
    static void Open();
    static void Close();
    // Opens the output again if it was unplugged, or its sound server has restarted. Call it every frame.
    static void Reconnect();
    // Fades out and holds all sounds while the game is in the background.
    static void Pause(bool paused);

    // Returns the mixer that feeds the device, or null without a device.
    static Mixer* GetMixer();
};

} // namespace engine
