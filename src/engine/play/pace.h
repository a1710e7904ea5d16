#pragma once

#include <chrono>

namespace engine {

// Limits the frame rate. Vertical sync in `Window::Show` normally sets the pace; this holds faster displays, and those
// without it, to 60 frames a second.
class Pace {
public:
    // Sleeps until the next frame is due. Returns the seconds since the last frame.
    double NextFrame();

private:
    using Clock = std::chrono::steady_clock;
    Clock::time_point m_Last = Clock::now(), m_Due = m_Last;
};

} // namespace engine
