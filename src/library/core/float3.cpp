#include "library/core/float3.h"

#include "engine/records/fields.h"

#include <charconv>

namespace library {

FIELDS(float3, NoBase, x, y, z)

float3::float3(Vector3 v)
    : x(Truncate(v.x, 3))
    , y(Truncate(v.y, 3))
    , z(Truncate(v.z, 3)) {}

double float3::Truncate(double value, int digits) {
    double scale = std::pow(10.0, digits);
    return std::nearbyint(value * scale) / scale;
}

std::string float3::ToString() const {
    auto text = [](double number) {
        char digits[32];
        return std::string(digits, std::to_chars(digits, std::end(digits), number, std::chars_format::general, 15).ptr);
    };
    return "float3(" + text(x) + ", " + text(y) + ", " + text(z) + ")";
}

} // namespace library
