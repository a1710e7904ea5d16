/*
 * Builds, combines, interpolates and decomposes rotations stored as quaternions. `Looking` and
 * `Angles` go through a `Matrix`, whose axes are easier to construct and to read angles from,
 * while rotations about z alone take shorter paths. Rotating a vector and `Inverse` expect unit
 * length, which `Normalized` restores.
 */
#include "engine/maths/rotation.h"

#include "engine/maths/matrix.h"

namespace engine {

Quaternion Quaternion::AboutAxis(Vector3 axis, float degrees) {
    float half = Radians(degrees) / 2, s = std::sin(half);
    Vector3 a = axis.Normalized();
    return {a.x * s, a.y * s, a.z * s, std::cos(half)};
}

Quaternion Quaternion::AboutZ(float degrees) {
    float half = Radians(degrees) / 2;
    return {0, 0, std::sin(half), std::cos(half)};
}

Quaternion Quaternion::FromAngles(Vector3 degrees) {
    // Keeps x and y at exactly 0, the case that `Angles` tests for.
    if (degrees.x == 0 && degrees.y == 0) return AboutZ(degrees.z);
    return AboutAxis({0, 1, 0}, degrees.y) * AboutAxis({1, 0, 0}, degrees.x) * AboutZ(degrees.z);
}

Quaternion Quaternion::Looking(Vector3 forward, Vector3 up) {
    Vector3 z = forward.Normalized(), x = Cross(up, z).Normalized();
    if (z.SquaredLength() == 0) return {};
    // `up` is zero or parallel to `forward`, so any perpendicular x axis will do. It is derived
    // from the world's x axis, or from y if `forward` lies nearly along x, where that cross
    // product would vanish too.
    if (x.SquaredLength() == 0)
        x = std::abs(z.x) < 0.9f ? Cross({1, 0, 0}, z).Normalized() : Cross({0, 1, 0}, z).Normalized();
    return Matrix::FromAxes(x, Cross(z, x), z).Rotation();
}

Quaternion Quaternion::operator*(Quaternion o) const {
    return {w * o.x + x * o.w + y * o.z - z * o.y, w * o.y - x * o.z + y * o.w + z * o.x,
            w * o.z + x * o.y - y * o.x + z * o.w, w * o.w - x * o.x - y * o.y - z * o.z};
}

Vector3 Quaternion::operator*(Vector3 v) const {
    // For 90 degrees about z and v = (1, 0, 0), t is (0, 1.41, 0); t * w adds (0, 1, 0) and the
    // last cross product (-1, 0, 0), giving (0, 1, 0).
    Vector3 axis(x, y, z), t = Cross(axis, v) * 2;
    return v + t * w + Cross(axis, t);
}

Quaternion Quaternion::Normalized() const {
    float length = std::sqrt(x * x + y * y + z * z + w * w);
    return length > 1e-12f ? Quaternion{x / length, y / length, z / length, w / length} : Quaternion{};
}

Vector3 Quaternion::Angles() const {
    // About z alone, the half angle can be read directly, with no matrix and no gimbal lock.
    if (x == 0 && y == 0) return {0, 0, WrapAngle(Degrees(2 * std::atan2(z, w)))};
    Matrix m = Matrix::FromRotation(*this);
    // Rounding can push the sine just past 1, for which asin returns NaN.
    float sine = std::clamp(-m.z.y, -1.0f, 1.0f);
    if (std::abs(sine) > 0.99999f) // gimbal lock: the whole rotation is reported about y
        return {WrapAngle(Degrees(std::asin(sine))), WrapAngle(Degrees(std::atan2(-m.x.z, m.x.x))), 0};
    return {WrapAngle(Degrees(std::asin(sine))), WrapAngle(Degrees(std::atan2(m.z.x, m.z.z))),
            WrapAngle(Degrees(std::atan2(m.x.y, m.y.y)))};
}

Quaternion Quaternion::Mirrored(Vector3 signs) const {
    // Mirroring along x keeps the x component and negates y and z, so a turn of 30 degrees about z
    // becomes -30. A sign of 0 counts as positive.
    float sx = signs.x < 0 ? -1.0f : 1.0f, sy = signs.y < 0 ? -1.0f : 1.0f, sz = signs.z < 0 ? -1.0f : 1.0f;
    return {x * sy * sz, y * sx * sz, z * sx * sy, w};
}

Quaternion Slerp(Quaternion from, Quaternion to, float t) {
    float dot = from.x * to.x + from.y * to.y + from.z * to.z + from.w * to.w;
    // A quaternion and its negation are the same rotation; negating one end selects the shorter
    // arc.
    if (dot < 0) {
        to = {-to.x, -to.y, -to.z, -to.w};
        dot = -dot;
    }
    // Near 1 the sine used as divisor approaches 0, and a dot product rounded above 1 would make
    // acos return NaN.
    if (dot > 0.9995f) return Lerp(from, to, t);
    float angle = std::acos(dot), a = std::sin((1 - t) * angle), b = std::sin(t * angle), s = std::sin(angle);
    return Quaternion{(from.x * a + to.x * b) / s, (from.y * a + to.y * b) / s, (from.z * a + to.z * b) / s,
                      (from.w * a + to.w * b) / s}
        .Normalized();
}

Quaternion Lerp(Quaternion from, Quaternion to, float t) {
    float dot = from.x * to.x + from.y * to.y + from.z * to.z + from.w * to.w;
    float b = dot < 0 ? -t : t, a = 1 - t;
    return Quaternion{from.x * a + to.x * b, from.y * a + to.y * b, from.z * a + to.z * b, from.w * a + to.w * b}
        .Normalized();
}

} // namespace engine
