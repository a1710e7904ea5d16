#include "library/core/color_exts.h"

#include <cstdio>

namespace library {

std::string ColorExtention::ToStringWithHtmlTagsColoring(Color color) {
    Color32 bytes = color;
    char text[128];
    std::snprintf(text, sizeof text, "<color=#%02X%02X%02X%02X>RGBA(%.3f, %.3f, %.3f, %.3f)</color>", bytes.r, bytes.g,
                  bytes.b, bytes.a, color.r, color.g, color.b, color.a);
    return text;
}

} // namespace library
