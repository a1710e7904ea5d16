#pragma once

#include "engine/maths/shapes.h"
#include "layers.h"

#include <string>
#include <vector>

namespace engine {
class FieldList;
}

// Ranges set from data. `Lerp` goes from one bound at 0 to the other at 1, clamped.
namespace library {

struct MinMaxFloat {
    float min = 0, max = 0;

    float Lerp(float t) const { return engine::Lerp(min, max, Clamp01(t)); }
    // Returns the value's fraction of the way between the bounds; 0 if they are equal.
    float InverseLerp(float value) const { return min == max ? 0 : Clamp01((value - min) / (max - min)); }
    float Random() const;
    float Range() const { return max - min; }
    float Clamp(float value) const { return value < min ? min : value > max ? max : value; }
    // With reversed bounds, returns true only strictly between them.
    bool Contains(float value) const { return (value >= min) == (value <= max); }

    MinMaxFloat DeepCopy() const { return *this; }
    std::vector<std::string> GetDiff(const MinMaxFloat& other) const;
    void Fields(FieldList& list);
};

struct MinMaxInt {
    int32_t min = 0, max = 0;

    // Rounds to the nearest integer, halves to even.
    int32_t Lerp(float t) const;
    int32_t Random() const;
    int32_t Range() const { return static_cast<int32_t>(static_cast<uint32_t>(max) - static_cast<uint32_t>(min)); }
    int32_t Clamp(int32_t value) const { return value < min ? min : value > max ? max : value; }
    bool Contains(int32_t value) const { return (value >= min) == (value <= max); }
    void Fields(FieldList& list);
};

class MinMaxVector2 {
public:
    MinMaxVector2() = default;
    MinMaxVector2(Vector3 min, Vector3 max)
        : _min(min.XY())
        , _max(max.XY()) {}

    Vector2 min() const { return _min; }
    Vector2 max() const { return _max; }
    Vector2 Lerp(float t) const { return LerpXY(t, t); }
    Vector2 LerpXY(float x, float y) const;
    // Returns a random point in the rectangle.
    Vector2 Random() const;
    void Fields(FieldList& list);

private:
    Vector2 _min, _max;
};

struct MinMaxVector3 {
    Vector3 min, max;

    Vector3 Lerp(float t) const { return engine::Lerp(min, max, Clamp01(t)); }
    // Returns a random point in the box.
    Vector3 Random() const;
    void Fields(FieldList& list);
};

struct MinMaxColor {
    Color min, max;

    Color Lerp(float t) const { return engine::Lerp(min, max, Clamp01(t)); }
    // Returns a random blend of the two colours, with one factor for all channels.
    Color Random() const;
    void Fields(FieldList& list);
};

} // namespace library
