/*
 * Builds transforms from position, rotation and scale, inverts them and reads a rotation back. A
 * matrix is held as three axis vectors and an origin, so scaling multiplies whole axes.
 */
#include "engine/maths/matrix.h"

namespace engine {

Matrix Matrix::FromRotation(Quaternion r) {
    return {r * Vector3(1, 0, 0), r * Vector3(0, 1, 0), r * Vector3(0, 0, 1), {}};
}

Matrix Matrix::Placed(Vector3 position, Quaternion rotation, Vector3 scale) {
    // A turn about z alone needs no general rotation: z and w of 0.7071 give cosine 0 and sine 1,
    // a quarter turn.
    if (rotation.x == 0 && rotation.y == 0) {
        float cosine = 1 - 2 * rotation.z * rotation.z, sine = 2 * rotation.z * rotation.w;
        return {
            {cosine * scale.x, sine * scale.x, 0}, {-sine * scale.y, cosine * scale.y, 0}, {0, 0, scale.z}, position};
    }
    Matrix m = FromRotation(rotation);
    return {m.x * scale.x, m.y * scale.y, m.z * scale.z, position};
}

Matrix Matrix::Inverse() const {
    Vector3 a = Cross(y, z), b = Cross(z, x), c = Cross(x, y);
    float determinant = Dot(x, a);
    // A flattened matrix has no true inverse. Each axis is inverted by itself instead, and one
    // without length stays zero: lengths 2, 4, 0 become 0.5, 0.25, 0.
    if (std::abs(determinant) < 1e-20f) {
        auto flipped = [](Vector3 axis) {
            return axis.SquaredLength() > 1e-20f ? axis / axis.SquaredLength() : Vector3();
        };
        a = flipped(x);
        b = flipped(y);
        c = flipped(z);
        determinant = 1;
    }
    a = a / determinant;
    b = b / determinant;
    c = c / determinant;
    Matrix inverse{{a.x, b.x, c.x}, {a.y, b.y, c.y}, {a.z, b.z, c.z}, {}};
    // Needs the inverted axes above, so that the old origin maps to zero.
    inverse.origin = -inverse.Direction(origin);
    return inverse;
}

Quaternion Matrix::Rotation() const {
    float trace = x.x + y.y + z.z;
    Quaternion q;
    // Each branch builds on a component that is large enough, which keeps the length away from
    // zero; normalizing then removes the common factor.
    if (trace > 0)
        q = {y.z - z.y, z.x - x.z, x.y - y.x, 1 + trace};
    else if (x.x > y.y && x.x > z.z)
        q = {1 + x.x - y.y - z.z, y.x + x.y, z.x + x.z, y.z - z.y};
    else if (y.y > z.z)
        q = {y.x + x.y, 1 + y.y - x.x - z.z, z.y + y.z, z.x - x.z};
    else
        q = {z.x + x.z, z.y + y.z, 1 + z.z - x.x - y.y, x.y - y.x};
    return q.Normalized();
}

} // namespace engine
