#pragma once

#include "engine/drawing/texture.h"

namespace engine {

class GpuTarget;

// A texture that cameras draw into.
class RenderTexture final : public Texture {
public:
    RenderTexture(int width, int height);
    ~RenderTexture() override;

    // Returns the last rendered image; empty without a window.
    Image Read() const override;
    const TextureSpot& Spot(float pixels, bool repeats) const override;
    // Returns the GPU target, created on first use; null without a window.
    const GpuTarget* Target() const;

private:
    mutable std::unique_ptr<GpuTarget> m_Target;
    mutable TextureSpot m_Spot; // the target's
};

} // namespace engine
