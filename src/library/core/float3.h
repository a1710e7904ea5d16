#pragma once

#include "engine/maths/vectors.h"
#include "layers.h"

#include <string>

namespace engine {
class FieldList;
}

namespace library {

// A vector as save files store it: rounded to thousandths when converted from a vector.
struct float3 {
    double x = 0, y = 0, z = 0;

    float3() = default;
    float3(float x, float y, float z) // doesn't round
        : x(x)
        , y(y)
        , z(z) {}
    float3(Vector3 v);
    operator Vector3() const { return {static_cast<float>(x), static_cast<float>(y), static_cast<float>(z)}; }

    // Rounds, despite its name; halves round to even.
    static double Truncate(double value, int digits);
    static bool IsZero(const float3& value) { return value.x == 0 && value.y == 0 && value.z == 0; }
    std::string ToString() const;
    void Fields(FieldList& list);
};

} // namespace library
