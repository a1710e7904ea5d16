#include "engine/drawing/outline.h"

#include <algorithm>
#include <cmath>

namespace engine {

namespace {

constexpr uint8_t HalfOpaque = 128;
constexpr uint8_t ShadowAlpha = 48; // the faint pixels up to this keep their colour

// Returns the colour darkened towards plum. Even from white, it has 3:1 against every wall and floor.
Color32 Ink(Color32 color, float amount) {
    auto mix = [amount](uint8_t own, float plum) {
        return static_cast<uint8_t>(std::lerp(static_cast<float>(own), own * 0.2f + plum, amount) + 0.5f);
    };
    return {mix(color.r, 24), mix(color.g, 6), mix(color.b, 22), color.a};
}

// Everything beyond the image's bounds is transparent.
uint8_t AlphaAt(const Image& image, int x, int y) {
    return x < 0 || y < 0 || x >= image.width || y >= image.height ? 0 : image.At(x, y).a;
}

// Returns whether the silhouette's edge runs through this pixel or along it.
bool IsOnEdge(const Image& image, int x, int y) {
    uint8_t alpha = AlphaAt(image, x, y);
    if (alpha == 255) return false;
    auto differs = [&](int dx, int dy) {
        return (AlphaAt(image, x + dx, y + dy) >= HalfOpaque) != (alpha >= HalfOpaque);
    };
    return differs(-1, 0) || differs(1, 0) || differs(0, -1) || differs(0, 1);
}

// Raises `amounts`, 0 to 1 for each pixel, in a soft disc around an edge pixel. The disc shrinks with the pixel's
// alpha, so that the line's inner side is as smooth as its outer side.
void Stamp(const Image& image, int x, int y, float width, std::vector<float>& amounts) {
    float radius = width + 1 - AlphaAt(image, x, y) / 255.0f;
    int reach = static_cast<int>(radius);
    for (int row = std::max(y - reach, 0); row <= std::min(y + reach, image.height - 1); row++)
        for (int column = std::max(x - reach, 0); column <= std::min(x + reach, image.width - 1); column++) {
            float distance = std::sqrt(static_cast<float>((column - x) * (column - x) + (row - y) * (row - y)));
            float& amount = amounts[static_cast<size_t>(row * image.width + column)];
            amount = std::clamp(radius - distance, amount, 1.0f);
        }
}

} // namespace

void DrawOutline(Image& image, float width, const OutlineJoint& joint) {
    std::vector<float> amounts(image.pixels.size());
    for (int y = -1; y <= image.height; y++)
        for (int x = -1; x <= image.width; x++)
            if (IsOnEdge(image, x, y)) Stamp(image, x, y, width, amounts);

    for (int y = 0; y < image.height; y++)
        for (int x = 0; x < image.width; x++) {
            float amount = amounts[static_cast<size_t>(y * image.width + x)];
            if (amount == 0) continue;
            Color32& pixel = image.At(x, y);
            if (std::hypot(x + 0.5f - joint.center.x, y + 0.5f - joint.center.y) < joint.radius)
                pixel.a = static_cast<uint8_t>(pixel.a * (1 - amount));
            else if (pixel.a > ShadowAlpha)
                pixel = Ink(pixel, amount);
        }
}

} // namespace engine
