#include "library/core/ranges.h"

#include "engine/records/fields.h"
#include "library/core/random.h"

namespace library {

FIELDS(MinMaxFloat, NoBase, min, max)
FIELDS(MinMaxInt, NoBase, min, max)
FIELDS(MinMaxVector2, NoBase, _min, _max)
FIELDS(MinMaxVector3, NoBase, min, max)
FIELDS(MinMaxColor, NoBase, min, max)

float MinMaxFloat::Random() const { return Misc::Random(min, max); }

std::vector<std::string> MinMaxFloat::GetDiff(const MinMaxFloat& other) const {
    std::vector<std::string> diff;
    if (min != other.min) diff.push_back("min: diff");
    if (max != other.max) diff.push_back("max: diff");
    return diff;
}

int32_t MinMaxInt::Lerp(float t) const {
    return ToInt(std::nearbyint(engine::Lerp(static_cast<float>(min), static_cast<float>(max), Clamp01(t))));
}
int32_t MinMaxInt::Random() const { return Misc::Random(min, max); }

Vector2 MinMaxVector2::LerpXY(float x, float y) const {
    return {engine::Lerp(_min.x, _max.x, Clamp01(x)), engine::Lerp(_min.y, _max.y, Clamp01(y))};
}

Vector2 MinMaxVector2::Random() const {
    float x = Misc::Random(_min.x, _max.x);
    float y = Misc::Random(_min.y, _max.y);
    return {x, y};
}

Vector3 MinMaxVector3::Random() const {
    float x = Misc::Random(min.x, max.x);
    float y = Misc::Random(min.y, max.y);
    float z = Misc::Random(min.z, max.z);
    return {x, y, z};
}

Color MinMaxColor::Random() const { return Lerp(Misc::Random(0.0f, 1.0f)); }

} // namespace library
