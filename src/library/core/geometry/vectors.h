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

// How far along the way from `a` to `b`, which must differ, the vector lies: 0 at `a`, 1 at `b`.
template <class V>
float InverseLerpUnclamped(V vector, V a, V b) {
    return Dot(vector - a, b - a) / Dot(b - a, b - a);
}
template <class V>
float InverseLerp(V vector, V a, V b) {
    return Clamp01(InverseLerpUnclamped(vector, a, b));
}

// False when the nearest point is an end, with the vector beyond it. `a` and `b` must differ.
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
// Not longer than `l`.
template <class V>
V LimitVector(V p, float l) {
    return p.Length() > l ? p.Normalized() * l : p;
}

// Within [0, 360]: 360 stays as it is.
float ValidateAngle(float angle);
// Within (-180, 180].
float ValidateAngle180(float angle);
// The same turn by at most half a circle, for one of less than a whole.
inline float ShorterTurn(float turn) { return turn > 180 ? turn - 360 : turn < -180 ? turn + 360 : turn; }
// The shorter turn from `cur` to `target`.
float GetAngleDifference(float cur, float target);
// A bearing: 0 upwards, 90 to the right, -90 to the left.
float Angle(Vector2 v);
inline float Angle(float x, float y) { return Angle({x, y}); }
// Counter-clockwise.
Vector2 Rotate(Vector2 v, float rot);

// Twice the area, negative when the polygon winds clockwise.
float SignedArea2(std::span<const Vector2> shape);
float SignedArea2(std::span<const Vector3> shape);
inline bool IsCW(std::span<const Vector2> shape) { return SignedArea2(shape) < 0; }
inline bool IsCW(std::span<const Vector3> shape) { return SignedArea2(shape) < 0; }

// A direction that leans towards the corners of a cube; with `insidePoint` a point in the ball.
Vector3 RandomNormal(bool insidePoint);

} // namespace Vectors

namespace RectUtils {

inline Rect FromCenter(Vector2 center, Vector2 size) {
    return {center.x - size.x * 0.5f, center.y - size.y * 0.5f, size.x, size.y};
}

} // namespace RectUtils

} // namespace library
