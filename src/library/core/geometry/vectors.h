#pragma once

#include "engine/maths/shapes.h"
#include "layers.h"

#include <span>

namespace engine {
class SceneObject;
}

namespace library {

inline namespace VectorExts {

inline Vector2 XY(Vector3 v) { return {v.x, v.y}; }
inline Vector2 XZ(Vector3 v) { return {v.x, v.z}; }
inline Vector3 WithX(Vector3 v, float f) { return {f, v.y, v.z}; }
inline Vector3 WithY(Vector3 v, float f) { return {v.x, f, v.z}; }
inline Vector3 WithZ(Vector3 v, float f) { return {v.x, v.y, f}; }
inline Vector2 WithX(Vector2 v, float f) { return {f, v.y}; }
inline Vector2 WithY(Vector2 v, float f) { return {v.x, f}; }
inline Vector3 WithZ(Vector2 v, float f) { return {v.x, v.y, f}; }

inline Vector3 Multiply(Vector3 v, Vector3 other) { return Scaled(v, other); }
inline Vector3 Abs(Vector3 v) { return {std::abs(v.x), std::abs(v.y), std::abs(v.z)}; }
inline Vector2 Abs(Vector2 v) { return {std::abs(v.x), std::abs(v.y)}; }
inline float RectangleArea(Vector2 v) { return std::abs(v.x * v.y); }

// Returns the vector's fraction of the way from `a` (0) to `b` (1). `a` and `b` must differ.
template <class V>
float InverseLerpUnclamped(V vector, V a, V b) {
    return Dot(vector - a, b - a) / Dot(b - a, b - a);
}
template <class V>
float InverseLerp(V vector, V a, V b) {
    return Clamp01(InverseLerpUnclamped(vector, a, b));
}

// Returns false if `p` lies beyond an end of the segment, so that the end is closest. `a` and `b` must differ.
bool ClosestPointToLineSegment(Vector3 p, Vector3 a, Vector3 b, Vector3& closestPoint);

} // namespace VectorExts

// Angles are in degrees.
namespace Vectors {

void SetLocalPositionX(SceneObject& object, float x);
void SetLocalPositionZet(SceneObject& object, float z);

inline Vector3 SetX(Vector3 p, float x) { return WithX(p, x); }
inline Vector3 SetY(Vector3 p, float y) { return WithY(p, y); }
inline Vector3 SetZ(Vector3 p, float z) { return WithZ(p, z); }
inline Vector3 AbsVector(Vector3 a) { return Abs(a); }
inline Vector3 MulVector(Vector3 a, Vector3 b) { return Scaled(a, b); }
inline Vector2 MulVector(Vector2 a, Vector2 b) { return {a.x * b.x, a.y * b.y}; }
inline Vector3 DivVector(Vector3 a, Vector3 b) { return {a.x / b.x, a.y / b.y, a.z / b.z}; }
inline Vector2 DivVector(Vector2 a, Vector2 b) { return {a.x / b.x, a.y / b.y}; }
// Clamps the vector's length to `l`.
template <class V>
V LimitVector(V p, float l) {
    return p.Length() > l ? p.Normalized() * l : p;
}

// Wraps into [0, 360]; 360 is unchanged.
float ValidateAngle(float angle);
// Wraps into (-180, 180].
float ValidateAngle180(float angle);
// Returns the equivalent turn within [-180, 180]. `turn` must be less than a full circle.
inline float ShorterTurn(float turn) { return turn > 180 ? turn - 360 : turn < -180 ? turn + 360 : turn; }
// Returns the shorter turn from `cur` to `target`.
float GetAngleDifference(float cur, float target);
// Returns the bearing: 0 is up, 90 right, -90 left.
float Angle(Vector2 v);
inline float Angle(float x, float y) { return Angle({x, y}); }
// Rotates counter-clockwise.
Vector2 Rotate(Vector2 v, float rot);

// Returns twice the area, negative if the polygon winds clockwise.
float SignedArea2(std::span<const Vector2> shape);
float SignedArea2(std::span<const Vector3> shape);
inline bool IsCW(std::span<const Vector2> shape) { return SignedArea2(shape) < 0; }
inline bool IsCW(std::span<const Vector3> shape) { return SignedArea2(shape) < 0; }

// Returns a random direction, biased towards the corners of a cube; with `insidePoint`, a point inside the sphere.
Vector3 RandomNormal(bool insidePoint);

} // namespace Vectors

namespace RectUtils {

inline Rect FromCenter(Vector2 center, Vector2 size) {
    return {center.x - size.x * 0.5f, center.y - size.y * 0.5f, size.x, size.y};
}

} // namespace RectUtils

} // namespace library
