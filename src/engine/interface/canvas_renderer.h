#pragma once

#include "engine/drawing/renderer.h"

namespace engine {

class Canvas;

// Draws a canvas and its visible elements.
void DrawCanvas(const Canvas& canvas, DrawList& list);

// Added to the object of a world-space canvas, so that only the canvas's camera draws it.
class CanvasRenderer final : public Renderer {
public:
    Bounds WorldBounds() const override;
    void Draw(DrawList& list) const override;
    bool ShowsTo(const Camera& camera) const override;
};

} // namespace engine
