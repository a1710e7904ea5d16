#include "engine/drawing/image_texture.h"

#include "engine/drawing/atlas.h"

namespace engine {

ImageTexture::ImageTexture(Image image)
    : Texture(image.width, image.height)
    , m_Image(std::move(image)) {}

const TextureSpot& ImageTexture::Spot(float, bool) const {
    bool isUploaded = m_Spot.texture && m_Spot.texture->Alive();
    // Alone, since it may be short-lived, and an atlas page can't be freed in part.
    if (!isUploaded && Gpu::Ready() && !m_Image.pixels.empty()) m_Spot = Atlas::Alone(Premultiplied(m_Image));
    return m_Spot;
}

} // namespace engine
