/*
 * Implements the routines behind the scheduler's delays and repetitions. One-shot routines wait
 * and then call their action; repeating ones alternate between a call and a wait. A reusable wait
 * restarts itself after it has ended, so one object serves a whole repetition.
 */
#include "library/futures/async_routines.h"

namespace library {

bool ReusableYieldInstruction::MoveNext() {
    if (!m_Inited) Init();
    // Storing the result clears the flag when the wait ends, which makes the next call run `Init`
    // again.
    return m_Inited = keepWaiting();
}

Routine ASync::AfterThis(Routine enumerator, Action<> action) {
    co_yield std::move(enumerator);
    action();
}

Routine ASync::WithDelayEnumerator(Duration duration, Action<> action, TimeContext timeContext) {
    if (timeContext == TimeContextU::playMode) {
        co_yield Seconds(duration.totalSeconds());
    } else {
        const Wait& step = timeContext == TimeContextU::fixedTime ? NextPhysicsStep : NextFrame;
        TimeSpan end = timeContext->passedSinceStartup() + duration.ToTimeSpan();
        while (timeContext->passedSinceStartup() < end) co_yield step;
    }
    action();
}

Routine ASync::EveryFrameEnumerator(Action<> action) {
    for (;;) {
        action();
        co_yield NextFrame;
    }
}

Routine ASync::NextFrameEnumerator(Action<> action) {
    co_yield NextFrame;
    action();
}

Routine ASync::EveryWaitEnumerator(std::shared_ptr<ReusableYieldInstruction> wait, std::function<bool()> condition) {
    while (condition()) {
        // Starts the clock after the condition has run. With a wait of 1 second and frames 0.4
        // seconds apart, calls come at 0, 1.2 and 2.4.
        if (wait) wait->MoveNext();
        do co_yield NextFrame;
        while (wait && wait->MoveNext());
    }
}

Routine ASync::EveryWaitEnumeratorWithInitialDelay(std::shared_ptr<ReusableYieldInstruction> wait,
                                                   std::function<bool()> condition) {
    // Answers true once without calling the condition, so that the loop goes through one wait
    // first.
    auto afterTheFirst = [condition = std::move(condition), isFirst = true]() mutable {
        return std::exchange(isFirst, false) || condition();
    };
    return EveryWaitEnumerator(std::move(wait), afterTheFirst);
}

} // namespace library
