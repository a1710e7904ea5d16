/*
 * Changes a renderer's opacity and crops plain borders off textures. Cropping reads the pixels,
 * finds the area that differs from the corner on a coarse grid, and cuts it out if the result is
 * usable.
 */
#include "library/core/texture_exts.h"

#include "engine/drawing/image_texture.h"
#include "engine/drawing/renderer.h"

namespace library {

static constexpr int Step = 10, Margin = 10;

void SpriteRendererExts::ChangeAlpha(Renderer& renderer, float alpha) {
    renderer.m_Color = renderer.m_Color.WithAlpha(alpha);
}

// Returns the bounds, with the margin, of the sampled pixels that differ from the corner; empty if none does.
static Rect AreaOfPicture(const Image& image) {
    // Flips y, so that y = 0 is the bottom row.
    auto at = [&image](int x, int y) { return image.At(x, image.height - 1 - y); };
    // The bounds start inside out, so the first differing pixel sets all four.
    int left = image.width, bottom = image.height, right = 0, top = 0;
    for (int x = 0; x < image.width; x += Step)
        for (int y = 0; y < image.height; y += Step) {
            if (at(x, y) == at(0, 0)) continue;
            left = std::min(left, x);
            right = std::max(right, x);
            bottom = std::min(bottom, y);
            top = std::max(top, y);
        }
    if (left > right) return {};
    auto number = [](int n) { return static_cast<float>(n); };
    // Differing pixels from x = 40 to 80 in a width of 200 give left 30 and width 60.
    return {number(std::max(left - Margin, 0)), number(std::max(bottom - Margin, 0)),
            number(std::min(right - left + 2 * Margin, image.width - 1)),
            number(std::min(top - bottom + 2 * Margin, image.height - 1))};
}

Ref<Texture> TextureExts::ClipTransparentPixels(const Ref<Texture>& tex) {
    if (!tex) return nullptr;
    Image image = tex->Read();
    Rect area = AreaOfPicture(image);
    // Pixels from 100 to 190 in a width of 195 would end at 90 + 110 = 200, so the texture stays
    // whole.
    bool fits = area.Max().x <= tex->Size().x && area.Max().y <= tex->Size().y;
    bool isEmpty = area.width <= 0 || area.height <= 0;
    return fits && !isEmpty && area.Size() != tex->Size() ? Ref<Texture>(new ImageTexture(image.Cut(area))) : tex;
}

} // namespace library
