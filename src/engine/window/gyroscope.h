#pragma once

#include "engine/maths/vectors.h"

namespace engine {

// The device's rotation sensor. Without one, the rate is always zero.
class Gyroscope {
public:
    // Starts measuring, which uses a little power.
    static void Enable();
    // Returns radians per second about the screen's axes: x to the right, y upwards, z towards the player.
    static Vector3 RotationRate();
    // Overrides the sensor, for scripts and tests.
    static void SetRotationRate(Vector3 rate);
};

} // namespace engine
