#pragma once

#include "engine/maths/vectors.h"

#include <string_view>

namespace engine {

// What the first bytes of a picture file tell, so that nothing is drawn before it is needed.
struct PictureHead {
    int width = 0, height = 0; // pixels; of an SVG, as large as it says
    // 0, 0 is the lower left corner, 1, 1 the upper right one. The middle, or the origin of an SVG that has its own:
    // one whose viewBox begins elsewhere in both directions. The origin may lie outside the picture, as for hair on a
    // neck.
    Vector2 pivot{0.5f, 0.5f};
    bool isSvg = false;

    // An error for anything but a PNG or an SVG with a size.
    static PictureHead Read(std::string_view bytes);
};

} // namespace engine
