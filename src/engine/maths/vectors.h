#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>

namespace engine {

struct Vector2 {
    float x = 0, y = 0;

    Vector2 operator+(Vector2 o) const { return {x + o.x, y + o.y}; }
    Vector2 operator-(Vector2 o) const { return {x - o.x, y - o.y}; }
    Vector2 operator-() const { return {-x, -y}; }
    Vector2 operator*(float f) const { return {x * f, y * f}; }
    Vector2 operator/(float f) const { return {x / f, y / f}; }
    Vector2& operator+=(Vector2 o) { return *this = *this + o; }
    Vector2& operator-=(Vector2 o) { return *this = *this - o; }
    Vector2& operator*=(float f) { return *this = *this * f; }
    // Compares approximately: true if closer than 1e-5.
    bool operator==(Vector2 o) const { return (*this - o).SquaredLength() < 9.99999944e-11f; }

    float SquaredLength() const { return x * x + y * y; }
    float Length() const { return std::sqrt(SquaredLength()); }
    // Returns the zero vector if shorter than 1e-5.
    Vector2 Normalized() const;
};

struct Vector3 {
    float x = 0, y = 0, z = 0;

    Vector3() = default;
    Vector3(float x, float y, float z = 0)
        : x(x)
        , y(y)
        , z(z) {}
    Vector3(Vector2 v, float z = 0)
        : x(v.x)
        , y(v.y)
        , z(z) {}
    Vector2 XY() const { return {x, y}; }

    Vector3 operator+(Vector3 o) const { return {x + o.x, y + o.y, z + o.z}; }
    Vector3 operator-(Vector3 o) const { return {x - o.x, y - o.y, z - o.z}; }
    Vector3 operator-() const { return {-x, -y, -z}; }
    Vector3 operator*(float f) const { return {x * f, y * f, z * f}; }
    Vector3 operator/(float f) const { return {x / f, y / f, z / f}; }
    Vector3& operator+=(Vector3 o) { return *this = *this + o; }
    Vector3& operator-=(Vector3 o) { return *this = *this - o; }
    Vector3& operator*=(float f) { return *this = *this * f; }
    // Compares approximately: true if closer than 1e-5.
    bool operator==(Vector3 o) const { return (*this - o).SquaredLength() < 9.99999944e-11f; }

    float SquaredLength() const { return x * x + y * y + z * z; }
    float Length() const { return std::sqrt(SquaredLength()); }
    // Returns the zero vector if shorter than 1e-5.
    Vector3 Normalized() const;
    static Vector3 One() { return {1, 1, 1}; }
};

inline float Dot(Vector2 a, Vector2 b) { return a.x * b.x + a.y * b.y; }
inline float Dot(Vector3 a, Vector3 b) { return a.x * b.x + a.y * b.y + a.z * b.z; }
inline Vector3 Cross(Vector3 a, Vector3 b) {
    return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x};
}
// Multiplies component-wise.
inline Vector3 Scaled(Vector3 a, Vector3 b) { return {a.x * b.x, a.y * b.y, a.z * b.z}; }
inline float Distance(Vector2 a, Vector2 b) { return (a - b).Length(); }
inline float Distance(Vector3 a, Vector3 b) { return (a - b).Length(); }

// Interpolates linearly. `t` isn't clamped, so it extrapolates below 0 and above 1.
template <class T>
T Lerp(T from, T to, float t) {
    return from + (to - from) * t;
}
inline float Clamp01(float value) { return std::clamp(value, 0.0f, 1.0f); }

// Moves at most `step` towards the target, and reaches it exactly.
float MoveTowards(float from, float to, float step);
Vector2 MoveTowards(Vector2 from, Vector2 to, float step);
Vector3 MoveTowards(Vector3 from, Vector3 to, float step);

// Converts to an integer, saturating if out of range. Returns 0 for NaN.
int32_t ToInt(double value);

inline constexpr float Pi = 3.14159265358979f;
inline float Radians(float degrees) { return degrees * (Pi / 180); }
inline float Degrees(float radians) { return radians * (180 / Pi); }
// Wraps an angle into [0, 360).
float WrapAngle(float degrees);

} // namespace engine
