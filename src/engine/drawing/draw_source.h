#pragma once

#include "engine/maths/vectors.h"

#include <memory>

namespace engine {

class GpuTexture;

// A picture's location on the GPU: a texture, and the picture's corners in it.
struct TextureSpot {
    std::shared_ptr<GpuTexture> texture;
    Vector2 lowerLeft, upperRight;
    bool inAtlas = false;
};

// A rectangle of pixels that `DrawList` fills shapes with: a texture, or a piece of text.
class DrawSource {
public:
    virtual ~DrawSource() = default;

    int Width() const { return m_Width; }
    int Height() const { return m_Height; }
    Vector2 Size() const { return {static_cast<float>(m_Width), static_cast<float>(m_Height)}; }
    // Returns its location on the GPU, uploaded if needed; without a window, one without a texture. `pixels` is the
    // number of screen pixels per native pixel.
    virtual const TextureSpot& Spot(float pixels, bool repeats) const = 0;

    // Returns the texels per native pixel at the usual size on this screen. Quantised, so that a small resize doesn't
    // rasterise everything again.
    static float ScreenScale();

protected:
    // At this height of the screen, a picture of the usual size is drawn 1:1.
    static constexpr float UsualScreenHeight = 720;

    DrawSource(int width, int height)
        : m_Width(width)
        , m_Height(height) {}

private:
    int m_Width, m_Height;
};

} // namespace engine
