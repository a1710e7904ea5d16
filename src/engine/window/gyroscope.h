#pragma once

#include "engine/maths/vectors.h"

namespace engine {

// How the device turns in the hand. One without a gyroscope always lies still.
class Gyroscope {
public:
    // Begins to measure, which costs a little power.
    static void Enable();
    // Radians in a second about the axes of the screen: x to the right, y upwards, z towards the player.
    static Vector3 RotationRate();
    // For scripts and tests, in place of the device.
    static void SetRotationRate(Vector3 rate);
};

} // namespace engine
