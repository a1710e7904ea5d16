#include "engine/play/pace.h"

#include <algorithm>
#include <thread>

namespace engine {

using namespace std::chrono_literals;

static constexpr auto FrameLength = std::chrono::nanoseconds(1s) / 60;
// A display slightly faster than 60 Hz sets the pace itself: sleeping for the few microseconds' difference would now
// and then miss a refresh.
static constexpr auto MaxAhead = 2ms;

double Pace::NextFrame() {
    if (m_Due - Clock::now() > MaxAhead) std::this_thread::sleep_until(m_Due);
    auto now = Clock::now();
    // After a late frame the next may follow sooner, but no more than one frame is caught up.
    m_Due = std::max(m_Due, now - FrameLength) + FrameLength;
    return std::chrono::duration<double>(now - std::exchange(m_Last, now)).count();
}

} // namespace engine
