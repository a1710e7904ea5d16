/*
 * Converts colours to bytes and joins boxes through their corners.
 */
#include "engine/maths/shapes.h"

namespace engine {

static uint8_t Byte(float part) {
    // NaN is caught first, since converting it to an integer is undefined.
    return static_cast<uint8_t>(std::isnan(part) ? 0 : std::nearbyint(Clamp01(part) * 255.0f));
}

Color32::Color32(Color color)
    : Color32(Byte(color.r), Byte(color.g), Byte(color.b), Byte(color.a)) {}

Bounds Bounds::Joined(const Bounds& other) const {
    Vector3 a = Min(), b = other.Min(), c = Max(), d = other.Max();
    return Between({std::min(a.x, b.x), std::min(a.y, b.y), std::min(a.z, b.z)},
                   {std::max(c.x, d.x), std::max(c.y, d.y), std::max(c.z, d.z)});
}

} // namespace engine
