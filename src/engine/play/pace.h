#pragma once

#include <chrono>

namespace engine {

// When the next frame comes. The screen sets the pace by making `Window::Show` wait; this keeps faster screens, and
// those that don't wait, to 60 frames a second.
class Pace {
public:
    // Sleeps until it is time; returns the seconds since the last frame.
    double NextFrame();

private:
    using Clock = std::chrono::steady_clock;
    Clock::time_point m_Last = Clock::now(), m_Due = m_Last;
};

} // namespace engine
