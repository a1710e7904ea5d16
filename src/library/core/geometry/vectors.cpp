/*
 * Wraps and compares angles, and computes rotations, areas and closest points. ValidateAngle180
 * and GetAngleDifference both start from ValidateAngle, so its range decides theirs. Both
 * SignedArea2 overloads share SumOfCorners, which reads only x and y.
 */
#include "library/core/geometry/vectors.h"

#include "engine/objects/scene_object.h"
#include "library/core/random.h"

namespace library {

bool VectorExts::ClosestPointToLineSegment(Vector3 p, Vector3 a, Vector3 b, Vector3& closestPoint) {
    float t = InverseLerpUnclamped(p, a, b);
    // `closestPoint` is set even when the result is false.
    closestPoint = t < 0 ? a : t > 1 ? b : a + (b - a) * t;
    return t >= 0 && t <= 1;
}

namespace Vectors {

void SetLocalPositionX(SceneObject& object, float x) { object.SetLocalPosition(WithX(object.LocalPosition(), x)); }
void SetLocalPositionZet(SceneObject& object, float z) { object.SetLocalPosition(WithZ(object.LocalPosition(), z)); }

float ValidateAngle(float angle) {
    // `fmod` keeps the sign, so -370 becomes -10 and then 350. A multiple such as -360 gives 360,
    // not 0.
    if (angle < 0) return std::fmod(angle, 360.0f) + 360;
    return angle > 360 ? std::fmod(angle, 360.0f) : angle;
}

float ValidateAngle180(float angle) {
    float wrapped = ValidateAngle(angle);
    return wrapped > 180 ? wrapped - 360 : wrapped;
}

// From 350 to 10 the difference is -340, which becomes a turn of 20. Wrapping first keeps it
// within 360 either way, so one correction is enough.
float GetAngleDifference(float cur, float target) { return ShorterTurn(ValidateAngle(target) - ValidateAngle(cur)); }

// Passing x before y measures clockwise from up.
float Angle(Vector2 v) { return Degrees(std::atan2(v.x, v.y)); }

Vector2 Rotate(Vector2 v, float rot) {
    float cosine = std::cos(Radians(rot)), sine = std::sin(Radians(rot));
    return {v.x * cosine - v.y * sine, v.x * sine + v.y * cosine};
}

template <class V>
static float SumOfCorners(std::span<const V> shape) {
    float sum = 0;
    for (size_t i = 0; i < shape.size(); i++) {
        V last = shape[i ? i - 1 : shape.size() - 1], at = shape[i];
        // Adds the cross product of each corner with the one before: a counter-clockwise unit
        // square gives 2, an empty shape 0.
        sum += last.x * at.y - last.y * at.x;
    }
    return sum;
}
float SignedArea2(std::span<const Vector2> shape) { return SumOfCorners(shape); }
float SignedArea2(std::span<const Vector3> shape) { return SumOfCorners(shape); }

Vector3 RandomNormal(bool insidePoint) { return Misc::RandomNormal3(insidePoint); }

} // namespace Vectors

} // namespace library
