#pragma once

#include "library/core/duration.h"
#include "library/futures/time_context.h"

#include <iterator>

namespace library {

// A time interval, iterated as its elapsed fraction, from 0 to 1:
//
//     for (float passed : CoroutineInterval(Duration(2), TimeScale::Engine, true)) {
//         Show(passed);
//         co_yield NextFrame;
//     }
struct CoroutineInterval {
    TimeContext timeContext;
    TimeSpan startTime, endTime; // on the clock of `timeContext`
    bool alwaysFinish;           // adds one step at or after the end, which yields 1

    // Starts now.
    CoroutineInterval(Duration duration, const TimeContext& timeContext, bool alwaysFinish);
    CoroutineInterval(Duration duration, TimeScale timeScale, bool alwaysFinish);
    CoroutineInterval(TimeContext timeContext, TimeSpan startTime, TimeSpan endTime, bool alwaysFinish);

    class CoroutineIntervalEnumerator {
    public:
        explicit CoroutineIntervalEnumerator(const CoroutineInterval& ci);
        float operator*() const;
        CoroutineIntervalEnumerator& operator++();
        bool operator==(std::default_sentinel_t) const { return m_HasEnded; }

    private:
        const CoroutineInterval* m_Interval;
        TimeSpan m_CurTime{};
        bool m_Finished = false; // a step at or after the end was made
        bool m_HasEnded = false;
    };
    CoroutineIntervalEnumerator begin() const { return CoroutineIntervalEnumerator(*this); }
    std::default_sentinel_t end() const { return {}; }

    bool operator==(const CoroutineInterval&) const = default;
    std::string ToString() const;
};

} // namespace library
