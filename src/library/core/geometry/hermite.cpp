/*
 * Evaluates Hermite curves one coordinate at a time. The functions for points pick four neighbours
 * and hand them to Between, which runs Hermite0123 on x, y and z. Nothing is kept between calls.
 */
#include "library/core/geometry/hermite.h"

namespace library::Hermite {

float Hermite0123(float y0, float y1, float y2, float y3, float mu, float tension, float bias) {
    float half = (1 - tension) * 0.5f, lean = half * bias;
    // With tension 0 and bias 0 both weights are 0.5, so y0 = 0 and y2 = 4 give a slope of 2.
    float slope1 = (y1 - y0) * (half + lean) + (y2 - y1) * (half - lean);
    float slope2 = (y2 - y1) * (half + lean) + (y3 - y2) * (half - lean);
    float mu2 = mu * mu, mu3 = mu2 * mu;
    // At mu 0 only y1 remains and at mu 1 only y2, so neighbouring pieces meet.
    return (2 * mu3 - 3 * mu2 + 1) * y1 + (mu3 - 2 * mu2 + mu) * slope1 + (mu3 - mu2) * slope2 +
           (3 * mu2 - 2 * mu3) * y2;
}

static Vector3 Between(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, float mu, float tension, float bias) {
    return {Hermite0123(p0.x, p1.x, p2.x, p3.x, mu, tension, bias),
            Hermite0123(p0.y, p1.y, p2.y, p3.y, mu, tension, bias),
            Hermite0123(p0.z, p1.z, p2.z, p3.z, mu, tension, bias)};
}

Vector3 Hermite2D(std::span<const Vector2> points, size_t offSet, float mu, float tension, float bias) {
    auto p = points.subspan(offSet, 4);
    return Between(p[0], p[1], p[2], p[3], mu, tension, bias);
}

Vector3 Hermite3D(std::span<const Vector3> points, size_t offSet, float mu, float tension, float bias) {
    auto p = points.subspan(offSet, 4);
    return Between(p[0], p[1], p[2], p[3], mu, tension, bias);
}

Vector3 Hermite3DLoop(std::span<const Vector3> points, size_t offSet, float mu, float tension, float bias) {
    // With 5 points and offset 3 this reads points 3, 4, 0 and 1. `points` must not be empty.
    auto at = [&](size_t i) { return points[(offSet + i) % points.size()]; };
    return Between(at(0), at(1), at(2), at(3), mu, tension, bias);
}

} // namespace library::Hermite
