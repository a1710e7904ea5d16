#pragma once

#include "engine/maths/vectors.h"

namespace engine {

// A turn in space. Angles are in degrees; three of them turn about z first, then x, then y. The play is flat, so
// nearly all turns are about z alone: counter-clockwise as the child sees it.
struct Quaternion {
    float x = 0, y = 0, z = 0, w = 1;

    static Quaternion FromAngles(Vector3 degrees);
    static Quaternion AboutZ(float degrees);
    static Quaternion AboutAxis(Vector3 axis, float degrees);
    // Turns the forward axis (0, 0, 1) to `forward`, with `up` as near to upwards as can be.
    static Quaternion Looking(Vector3 forward, Vector3 up);

    // The turn on the right happens first.
    Quaternion operator*(Quaternion o) const;
    Vector3 operator*(Vector3 v) const;
    Quaternion Inverse() const { return {-x, -y, -z, w}; }
    Quaternion Normalized() const;
    // Each within [0, 360).
    Vector3 Angles() const;
    // The same turn as seen in a mirror that flips each axis whose sign is negative.
    Quaternion Mirrored(Vector3 signs) const;
};

// The shorter way round; `t` isn't clamped.
Quaternion Slerp(Quaternion from, Quaternion to, float t);
Quaternion Lerp(Quaternion from, Quaternion to, float t);

} // namespace engine
