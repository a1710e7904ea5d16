#pragma once

#include "engine/drawing/draw_source.h"
#include "engine/drawing/gpu.h"

#include <memory>

namespace engine {

// Packs pictures into a few large textures, to reduce draw calls. A page lives as long as any picture in it.
class Atlas {
public:
    // Small enough for a driver to allocate within a frame.
    static constexpr int PageSize = 1024;
    // Every page is white at this UV, for untextured shapes.
    static constexpr Vector2 WhitePlace{2.0f / PageSize, 2.0f / PageSize};

    // Uploads a premultiplied image. Large ones get their own texture. Pictures of different scales don't share pages,
    // so that the pages of a scale that is no longer drawn are freed.
    static TextureSpot Add(const Image& image, float scale);
    static TextureSpot Alone(const Image& image);
    // Returns a texture that is white at `WhitePlace`; null without a window.
    static std::shared_ptr<GpuTexture> AnyPage();
};

} // namespace engine
