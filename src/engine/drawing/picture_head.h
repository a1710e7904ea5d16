#pragma once

#include "engine/maths/vectors.h"

#include <string_view>

namespace engine {

// The header of a picture file: gives the size and pivot without decoding the picture.
struct PictureHead {
    int width = 0, height = 0; // pixels; for an SVG, its declared size
    // 0, 0 is the lower left corner, 1, 1 the upper right one. The centre by default, or the origin of an SVG whose
    // viewBox starts at non-zero x and y. The origin may lie outside the picture, as for hair attached at the neck.
    Vector2 pivot{0.5f, 0.5f};
    bool isSvg = false;

    // Throws unless the bytes are a PNG, or an SVG with a size.
    static PictureHead Read(std::string_view bytes);
};

} // namespace engine
