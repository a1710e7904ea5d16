#pragma once

#include "engine/maths/shapes.h"
#include "layers.h"

// Colours as numbers: 0xAARRGGBB.
namespace library::ColorConverter {

inline uint32_t Convert(Color32 color32) {
    return uint32_t{color32.a} << 24 | uint32_t{color32.r} << 16 | uint32_t{color32.g} << 8 | color32.b;
}
inline uint32_t Convert(Color color) { return Convert(Color32(color)); }
inline Color Convert(uint32_t packed) {
    auto part = [packed](int shift) { return static_cast<uint8_t>(packed >> shift); };
    return Color32(part(16), part(8), part(0), part(24));
}

} // namespace library::ColorConverter
