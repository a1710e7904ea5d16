#pragma once

#include "engine/maths/vectors.h"

namespace engine {

// A 3D rotation. Angles are in degrees; Euler angles apply z first, then x, then y. The game is 2D, so nearly all
// rotations are about z only: counter-clockwise as the player sees it.
struct Quaternion {
    float x = 0, y = 0, z = 0, w = 1;

    static Quaternion FromAngles(Vector3 degrees);
    static Quaternion AboutZ(float degrees);
    static Quaternion AboutAxis(Vector3 axis, float degrees);
    // Returns the rotation of the forward axis (0, 0, 1) to `forward`, with the up axis as close to `up` as possible.
    static Quaternion Looking(Vector3 forward, Vector3 up);

    // The rotation on the right is applied first.
    Quaternion operator*(Quaternion o) const;
    Vector3 operator*(Vector3 v) const;
    Quaternion Inverse() const { return {-x, -y, -z, w}; }
    Quaternion Normalized() const;
    // Returns the Euler angles, each in [0, 360).
    Vector3 Angles() const;
    // Returns the rotation mirrored along each axis whose sign is negative.
    Quaternion Mirrored(Vector3 signs) const;
};

// Interpolates along the shorter arc; `t` isn't clamped.
Quaternion Slerp(Quaternion from, Quaternion to, float t);
Quaternion Lerp(Quaternion from, Quaternion to, float t);

} // namespace engine
