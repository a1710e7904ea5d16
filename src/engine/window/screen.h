#pragma once

#include "engine/maths/vectors.h"

namespace engine {

// The screen's size in pixels. It can change while the game runs.
class Screen {
public:
    static int Width();
    static int Height();
    static Vector2 Size() { return {static_cast<float>(Width()), static_cast<float>(Height())}; }
    // Returns the physical pixel density, for sizing touch targets. Assumes a small tablet if the device reports none.
    static float PixelsPerMillimetre();
    // For the window and for tests.
    static void SetSize(int width, int height);
    static void SetPixelsPerMillimetre(float pixels); // 0: unknown
};

} // namespace engine
