#pragma once

#include "engine/maths/vectors.h"
#include "layers.h"

#include <array>

namespace library {

// A value that wanders smoothly between 0 and 1, now and then a little beyond: the height of a bird in flight.
class RandomHermite {
public:
    // Takes the minimum and maximum time between turning points.
    RandomHermite(float min, float max);
    void AddTime(float add);
    float GetPosition() const;

private:
    float m_Min, m_Max;
    float m_Time;
    std::array<Vector2, 4> m_Position; // time and value; the current time is between the middle two
};

// A value that swings between two bounds, each swing at a different speed: a cable in the wind.
class RandomSinus {
public:
    // A full swing takes 2 Pi units of time, times a random factor between `variation` and 1.
    RandomSinus(float min, float max, float variation);
    void AddTime(float add);
    float GetPosition() const;

private:
    float m_Min, m_Max, m_Variation;
    float m_Time;
    float m_SinWidth = 2 * Pi; // the length of the current swing
    float m_TimeMul = 1;
};

} // namespace library
