/*
 * Produces values that change smoothly but irregularly as AddTime is called. RandomHermite runs a
 * curve through four random points and replaces the oldest as time passes; RandomSinus gives each
 * sine swing a new random length. Both move their time back at each change, so that it stays
 * small.
 */
#include "library/core/geometry/random_motion.h"

#include "library/core/geometry/hermite.h"
#include "library/core/random.h"

namespace library {

RandomHermite::RandomHermite(float min, float max)
    : m_Min(min)
    , m_Max(max) {
    float time = 0;
    for (Vector2& point : m_Position) {
        point.x = time;
        time += Misc::Random(min, max);
        point.y = Misc::Random(0.0f, 1.0f);
    }
    m_Time = Lerp(m_Position[1].x, m_Position[2].x, Misc::Random(0.0f, 1.0f));
}

void RandomHermite::AddTime(float add) {
    m_Time += add;
    if (m_Time <= m_Position[2].x) return;
    float passed = m_Position[1].x - m_Position[0].x;
    // Times 0, 2, 5, 6 become 0, 3, 4 and a new one, and a current time of 5.5 becomes 3.5. One
    // call shifts once at most, so `add` must be smaller than the gap between points.
    for (size_t i = 0; i < 3; i++) m_Position[i] = {m_Position[i + 1].x - passed, m_Position[i + 1].y};
    m_Position[3].x = m_Position[2].x + Misc::Random(m_Min, m_Max);
    m_Position[3].y = Misc::Random(0.0f, 1.0f);
    m_Time -= passed;
}

float RandomHermite::GetPosition() const {
    float mu = (m_Time - m_Position[1].x) / (m_Position[2].x - m_Position[1].x);
    return Hermite::Hermite2D(m_Position, 0, mu, 0.05f, 0.5f).y;
}

RandomSinus::RandomSinus(float min, float max, float variation)
    : m_Min(min)
    , m_Max(max)
    , m_Variation(variation)
    , m_Time(Misc::Random(0.0f, 2 * Pi)) {}

void RandomSinus::AddTime(float add) {
    m_Time += add;
    if (m_Time <= m_SinWidth) return;
    m_Time -= m_SinWidth;
    float factor = Misc::Random(m_Variation, 1.0f), width = 2 * factor * Pi;
    // A factor of 0.5 gives a width of Pi and a multiplier of 2, so the sine still makes one full
    // turn per swing. The division needs a `variation` above 0.
    m_TimeMul = 1 / factor;
    m_Time *= width / m_SinWidth; // keeps the phase
    m_SinWidth = width;
}

float RandomSinus::GetPosition() const {
    float part = (std::sin(m_Time * m_TimeMul) + 1) * 0.5f;
    return m_Max * part + m_Min * (1 - part);
}

} // namespace library
