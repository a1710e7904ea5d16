#pragma once

#include "engine/drawing/texture.h"

namespace engine {

// A texture made in code from an image.
class ImageTexture final : public Texture {
public:
    explicit ImageTexture(Image image);

    Image Read() const override { return m_Image; }
    const TextureSpot& Spot(float pixels, bool repeats) const override;

private:
    Image m_Image;
    mutable TextureSpot m_Spot;
};

} // namespace engine
