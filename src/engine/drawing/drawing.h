#pragma once

#include "engine/drawing/draw_list.h"

#include <functional>

namespace engine {

class Camera;
class GpuTarget;
class Renderer;

// The drawing phase of a frame. Without a window only the GPU work is skipped: cameras and renderers get the same steps
// and the same visibility.
class Drawing {
public:
    // Adds a pass that draws over all cameras, in screen pixels from the lower left. Passes run in the order they were
    // added.
    static void AddScreenPass(std::function<void(DrawList&)> draw);

    // Sets whether every frame is drawn to the screen (the default). If not, only cameras with a target render, and the
    // screen is drawn on demand for screenshots.
    static void ShowFrames(bool show);

    // Renders the cameras by depth, then the screen passes. Only the frame loop calls this.
    static void Frame();
    // Renders one camera now.
    static void Render(Camera& camera);
    // Fills `list` with the camera's current view, as it would be sent to the GPU.
    static void List(const Camera& camera, DrawList& list);
    // Draws the whole screen into a target of the same size, without calling any steps.
    static void PaintScreen(const GpuTarget* screen);

private:
    static void Show(Camera& camera, bool onScreen);
    static void NotifyVisible(Renderer& renderer, bool visible);
};

} // namespace engine
