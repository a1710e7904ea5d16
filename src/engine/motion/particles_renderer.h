#pragma once

#include "engine/drawing/renderer.h"

namespace engine {

class Particles;

// Draws the particles of its object, the younger ones on top. Hidden, they fly on.
class ParticlesRenderer final : public Renderer {
public:
    Bounds WorldBounds() const override;
    void Draw(DrawList& list) const override;
};

} // namespace engine
