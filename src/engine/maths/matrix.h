#pragma once

#include "engine/maths/rotation.h"

namespace engine {

// An affine transform: three axes and an origin.
struct Matrix {
    Vector3 x{1, 0, 0}, y{0, 1, 0}, z{0, 0, 1}, origin;

    static Matrix FromAxes(Vector3 x, Vector3 y, Vector3 z) { return {x, y, z, {}}; }
    static Matrix FromRotation(Quaternion rotation);
    static Matrix Placed(Vector3 position, Quaternion rotation, Vector3 scale);

    Vector3 Point(Vector3 p) const { return Direction(p) + origin; }
    Vector3 Direction(Vector3 d) const { return x * d.x + y * d.y + z * d.z; }
    // The matrix on the right is applied first.
    Matrix operator*(const Matrix& o) const {
        return {Direction(o.x), Direction(o.y), Direction(o.z), Point(o.origin)};
    }
    // Returns the inverse. An axis of scale 0 stays 0.
    Matrix Inverse() const;
    // Returns the rotation. The matrix must have no scale.
    Quaternion Rotation() const;
};

} // namespace engine
