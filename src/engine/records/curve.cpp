/*
 * Evaluates curves by finding the two keys around a time and blending between them. This relies on
 * the keys being sorted, which the constructors see to.
 */
#include "engine/records/curve.h"

#include "engine/records/fields.h"

#include <algorithm>
#include <cmath>

namespace engine {

FIELDS(CurveKey, NoBase, time, value, in, out)
FIELDS(Curve, NoBase, m_Keys)

Curve::Curve(std::initializer_list<CurveKey> keys)
    : Curve(std::vector<CurveKey>(keys)) {}

Curve::Curve(std::vector<CurveKey> keys)
    : m_Keys(std::move(keys)) {
    // Stable, so keys with equal times keep their given order and form a jump.
    std::ranges::stable_sort(m_Keys, {}, &CurveKey::time);
}

Curve Curve::Line(float fromTime, float fromValue, float toTime, float toValue) {
    // Equal times would divide by zero. From (0, 10) to (2, 20) the slope is 5.
    float slope = fromTime == toTime ? 0 : (toValue - fromValue) / (toTime - fromTime);
    return {{fromTime, fromValue, slope, slope}, {toTime, toValue, slope, slope}};
}

// Interpolates by cubic Hermite, from the values and slopes at both ends.
static float Between(const CurveKey& a, const CurveKey& b, float time) {
    if (!std::isfinite(a.out) || !std::isfinite(b.in)) return a.value;
    // Never zero, as `Evaluate` picks `b` strictly later than `time` and `a` no later.
    float length = b.time - a.time, t = (time - a.time) / length;
    float t2 = t * t, t3 = t2 * t;
    float towardsB = 3 * t2 - 2 * t3;
    return a.value + (b.value - a.value) * towardsB + length * ((t3 - 2 * t2 + t) * a.out + (t3 - t2) * b.in);
}

float Curve::Evaluate(float time) const {
    if (m_Keys.empty()) return 0;
    // At a key's own time this finds the one after it, so the last of several keys at one time
    // counts.
    auto next = std::ranges::upper_bound(m_Keys, time, {}, &CurveKey::time);
    if (next == m_Keys.begin()) return next->value;
    if (next == m_Keys.end()) return m_Keys.back().value;
    return Between(*(next - 1), *next, time);
}

} // namespace engine
