/*
 * Supplies the vector, stepping, conversion and angle functions that need more than one line. The
 * 2D and 3D versions share templates, so both keep the same thresholds.
 */
#include "engine/maths/vectors.h"

#include <limits>

namespace engine {

namespace {

template <class V>
V Normalize(V v) {
    float length = v.Length();
    return length > 1e-5f ? v / length : V{};
}

template <class V>
V Towards(V from, V to, float step) {
    V way = to - from;
    float distance = way.Length();
    // The second test avoids dividing by zero when `step` is negative and the points coincide.
    return distance <= step || distance == 0 ? to : from + way * (step / distance);
}

} // namespace

Vector2 Vector2::Normalized() const { return Normalize(*this); }
Vector3 Vector3::Normalized() const { return Normalize(*this); }

float MoveTowards(float from, float to, float step) {
    return std::abs(to - from) <= step ? to : from + std::copysign(step, to - from);
}
Vector2 MoveTowards(Vector2 from, Vector2 to, float step) { return Towards(from, to, step); }
Vector3 MoveTowards(Vector3 from, Vector3 to, float step) { return Towards(from, to, step); }

int32_t ToInt(double value) {
    if (std::isnan(value)) return 0;
    constexpr double least = std::numeric_limits<int32_t>::min(), most = std::numeric_limits<int32_t>::max();
    // A double holds both limits exactly, so the clamped value fits. The cast then truncates
    // towards zero: -2.7 becomes -2.
    return static_cast<int32_t>(std::clamp(value, least, most));
}

float WrapAngle(float degrees) {
    float wrapped = std::fmod(degrees, 360.0f);
    if (wrapped < 0) wrapped += 360;
    // Adding 360 to a tiny negative remainder can round to 360 itself, which is outside the range.
    return wrapped >= 360 ? 0 : wrapped;
}

} // namespace engine
