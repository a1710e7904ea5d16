#pragma once

#include "engine/drawing/renderer.h"

namespace engine {

class Canvas;

// Draws a canvas with all that shows on it.
void DrawCanvas(const Canvas& canvas, DrawList& list);

// Stands beside a canvas that lies in the world, so that its camera draws it, and no other.
class CanvasRenderer final : public Renderer {
public:
    Bounds WorldBounds() const override;
    void Draw(DrawList& list) const override;
    bool ShowsTo(const Camera& camera) const override;
};

} // namespace engine
