#pragma once

#include "engine/maths/shapes.h"

#include <string>
#include <vector>

namespace engine {

// Multiplies the colour by its alpha, as GPU blending expects.
inline Color32 Premultiplied(Color32 color) {
    auto part = [&color](int channel) { return static_cast<uint8_t>((channel * color.a + 127) / 255); };
    return {part(color.r), part(color.g), part(color.b), color.a};
}

// Pixels in memory, rows from the top, colours not premultiplied.
struct Image {
    int width = 0, height = 0;
    std::vector<Color32> pixels;

    Image() = default;
    Image(int width, int height, Color32 color = {0, 0, 0, 0})
        : width(width)
        , height(height)
        , pixels(static_cast<size_t>(width) * static_cast<size_t>(height), color) {}

    Color32& At(int x, int y) {
        return pixels[static_cast<size_t>(y) * static_cast<size_t>(width) + static_cast<size_t>(x)];
    }
    Color32 At(int x, int y) const { return const_cast<Image*>(this)->At(x, y); }
    // Returns a sub-image. `area` is in whole pixels from the lower left; throws if it is out of bounds.
    Image Cut(const Rect& area) const;
    // Returns a copy of half the width and height, at least one pixel.
    Image Half() const;

    // Decodes a PNG or JPEG, or rasterises an SVG at `scale` times its declared size. Throws on corrupt or unknown
    // data.
    static Image FromBytes(const std::string& bytes, float scale = 1);
    std::string ToPng() const;
};

Image Premultiplied(Image image);

} // namespace engine
