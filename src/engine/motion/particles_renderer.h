#pragma once

#include "engine/drawing/renderer.h"

namespace engine {

class Particles;

// Draws its object's particles, the younger ones on top. Disabling it doesn't stop the simulation.
class ParticlesRenderer final : public Renderer {
public:
    Bounds WorldBounds() const override;
    void Draw(DrawList& list) const override;
};

} // namespace engine
