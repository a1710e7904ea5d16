#pragma once

#include "engine/drawing/gpu.h"

#include <memory>

namespace engine {

// Where the graphics processor has a picture: a texture, and the corners of the picture in it.
struct TextureSpot {
    std::shared_ptr<GpuTexture> texture;
    Vector2 lowerLeft, upperRight;
    bool inAtlas = false;
};

// Packs pictures into few large textures, so that most of what is on the screen needs few calls to draw. A page lives
// as long as a picture in it.
class Atlas {
public:
    static constexpr int PageSize = 2048;
    // At this place each page is white, for shapes without a texture.
    static constexpr Vector2 WhitePlace{2.0f / PageSize, 2.0f / PageSize};

    // Large pictures get a texture of their own. `image` is premultiplied.
    static TextureSpot Add(const Image& image);
    static TextureSpot Alone(const Image& image, GpuTexture::Edge edge);
    // The number of a texture that is white at `WhitePlace`; 0 without a window.
    static uint32_t AnyPage();
};

} // namespace engine
