#pragma once

#include "engine/maths/vectors.h"

namespace engine {

// What the child sees, in pixels. It can change while the game runs.
class Screen {
public:
    static int Width();
    static int Height();
    static Vector2 Size() { return {static_cast<float>(Width()), static_cast<float>(Height())}; }
    // On the glass, for what a finger must be able to hit. Where the device doesn't tell, as on a small tablet.
    static float PixelsPerMillimetre();
    // For the window and for tests.
    static void SetSize(int width, int height);
    static void SetPixelsPerMillimetre(float pixels); // 0: unknown
};

} // namespace engine
