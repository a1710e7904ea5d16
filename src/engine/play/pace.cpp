#include "engine/play/pace.h"

#include <algorithm>
#include <thread>

namespace engine {

using namespace std::chrono_literals;

static constexpr auto FrameLength = std::chrono::nanoseconds(1s) / 60;
// A screen that shows a little more than 60 pictures a second sets the pace itself: waiting for each of the few
// microseconds would now and then miss one of its pictures.
static constexpr auto MostAhead = 2ms;

double Pace::NextFrame() {
    if (m_Due - Clock::now() > MostAhead) std::this_thread::sleep_until(m_Due);
    auto now = Clock::now();
    // After a late frame the next may follow sooner, but several late ones aren't made up for.
    m_Due = std::max(m_Due, now - FrameLength) + FrameLength;
    return std::chrono::duration<double>(now - std::exchange(m_Last, now)).count();
}

} // namespace engine
