#include "library/futures/coroutine_interval.h"

#include "library/values/text.h"

namespace library {

CoroutineInterval::CoroutineInterval(Duration duration, const TimeContext& timeContext, bool alwaysFinish)
    : CoroutineInterval(timeContext, timeContext->passedSinceStartup(),
                        timeContext->passedSinceStartup() + duration.ToTimeSpan(), alwaysFinish) {}
CoroutineInterval::CoroutineInterval(Duration duration, TimeScale timeScale, bool alwaysFinish)
    : CoroutineInterval(duration, AsContext(timeScale), alwaysFinish) {}
CoroutineInterval::CoroutineInterval(TimeContext timeContext, TimeSpan startTime, TimeSpan endTime, bool alwaysFinish)
    : timeContext(std::move(timeContext))
    , startTime(startTime)
    , endTime(endTime)
    , alwaysFinish(alwaysFinish) {}

std::string CoroutineInterval::ToString() const {
    return "CoroutineInterval(timeContext: " + ReadableName(typeid(*timeContext)) +
           ", startTime: " + ToText(Duration(startTime)) + ", endTime: " + ToText(Duration(endTime)) +
           ", alwaysFinish: " + ToText(alwaysFinish) + ")";
}

CoroutineInterval::CoroutineIntervalEnumerator::CoroutineIntervalEnumerator(const CoroutineInterval& ci)
    : m_Interval(&ci) {
    ++*this;
}

CoroutineInterval::CoroutineIntervalEnumerator& CoroutineInterval::CoroutineIntervalEnumerator::operator++() {
    m_CurTime = m_Interval->timeContext->passedSinceStartup();
    if (m_Interval->alwaysFinish)
        m_HasEnded = std::exchange(m_Finished, m_CurTime >= m_Interval->endTime);
    else
        m_HasEnded = m_CurTime > m_Interval->endTime;
    return *this;
}

float CoroutineInterval::CoroutineIntervalEnumerator::operator*() const {
    auto length = m_Interval->endTime - m_Interval->startTime;
    if (length == TimeSpan::zero()) return 0;
    double passed = std::chrono::duration<double>(m_CurTime - m_Interval->startTime) / length;
    return static_cast<float>(std::clamp(passed, 0.0, 1.0));
}

} // namespace library
