#pragma once

#include "engine/drawing/draw_list.h"

#include <functional>

namespace engine {

class Camera;
class GpuTarget;
class Renderer;

// What happens in the drawing phase of a frame. Without a window all of it happens but the drawing itself: cameras and
// renderers are told the same, and see the same.
class Drawing {
public:
    // Draws over what all cameras have drawn, in pixels of the screen from the lower left. Passes follow each other in
    // the order of their adding.
    static void AddScreenPass(std::function<void(DrawList&)> draw);

    // Whether each frame is drawn on the screen, as it is at first. Where nobody looks on, only cameras with a target
    // draw, and a picture of the screen is drawn when it is taken.
    static void ShowFrames(bool show);

    // For the frame loop alone: cameras by depth, then the passes over the screen.
    static void Frame();
    // One camera, now.
    static void Render(Camera& camera);
    // What a camera shows now, as the graphics processor gets it.
    static void List(const Camera& camera, DrawList& list);
    // All that the screen shows, into a target of its size, without telling anybody.
    static void PaintScreen(const GpuTarget* screen);

private:
    static void Show(Camera& camera, bool onScreen);
    static void TellVisible(Renderer& renderer, bool visible);
};

} // namespace engine
