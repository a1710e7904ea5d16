#pragma once

#include "engine/maths/vectors.h"
#include "layers.h"

#include <array>

namespace library {

// A value that wanders smoothly between 0 and 1, now and then a little beyond: the height of a bird in flight.
class RandomHermite {
public:
    // The least and the most time from one turning point to the next.
    RandomHermite(float min, float max);
    void AddTime(float add);
    float GetPosition() const;

private:
    float m_Min, m_Max;
    float m_Time;
    std::array<Vector2, 4> m_Position; // time and value; the time now lies between the middle two
};

// A value that swings between two bounds, each time at another pace: a cable in the wind.
class RandomSinus {
public:
    // A swing there and back takes 2 Pi units of time, times a factor drawn between `variation` and 1.
    RandomSinus(float min, float max, float variation);
    void AddTime(float add);
    float GetPosition() const;

private:
    float m_Min, m_Max, m_Variation;
    float m_Time;
    float m_SinWidth = 2 * Pi; // how long the present swing takes
    float m_TimeMul = 1;
};

} // namespace library
