#include "engine/maths/matrix.h"

namespace engine {

Matrix Matrix::FromRotation(Quaternion r) {
    return {r * Vector3(1, 0, 0), r * Vector3(0, 1, 0), r * Vector3(0, 0, 1), {}};
}

Matrix Matrix::Placed(Vector3 position, Quaternion rotation, Vector3 scale) {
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
    if (std::abs(determinant) < 1e-20f) {
        auto flipped = [](Vector3 axis) {
            return axis.SquaredLength() > 1e-20f ? axis / axis.SquaredLength() : Vector3();
        };
        a = flipped(x), b = flipped(y), c = flipped(z), determinant = 1;
    }
    a = a / determinant, b = b / determinant, c = c / determinant;
    Matrix inverse{{a.x, b.x, c.x}, {a.y, b.y, c.y}, {a.z, b.z, c.z}, {}};
    inverse.origin = -inverse.Direction(origin);
    return inverse;
}

} // namespace engine
