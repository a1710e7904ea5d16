#pragma once

#include "engine/drawing/draw_list.h"

#include <functional>

namespace engine {

// Registers the components of this folder and teaches `Resources` the pictures.
void RegisterDrawing();

class Drawing {
public:
    // Draws over what all cameras have drawn, in pixels of the screen from the lower left. Passes follow each other in
    // the order of their adding.
    static void AddScreenPass(std::function<void(DrawList&)> draw);

    // For the frame loop alone: cameras by depth, then the passes over the screen.
    static void Draw();
};

} // namespace engine
