#pragma once

#include "engine/maths/vectors.h"

namespace engine {

// What the child sees, in pixels. It can change while the game runs.
class Screen {
public:
    static int Width();
    static int Height();
    static Vector2 Size() { return {static_cast<float>(Width()), static_cast<float>(Height())}; }
    // For the window and for tests.
    static void SetSize(int width, int height);
};

} // namespace engine
