#pragma once

#include "library/core/duration.h"
#include "library/futures/time_context.h"

namespace library {

// A reusable wait, so that repeating it allocates nothing:
//
//     while (wait.MoveNext()) co_yield NextFrame;
class ReusableYieldInstruction {
public:
    virtual ~ReusableYieldInstruction() = default;
    // Starts the wait on the first call. Returns false when it is over; the next call starts a new wait.
    bool MoveNext();

protected:
    virtual void Init() = 0;
    virtual bool keepWaiting() const = 0;

private:
    bool m_Inited = false;
};

class WaitForSecondsRealtimeReusable final : public ReusableYieldInstruction {
public:
    explicit WaitForSecondsRealtimeReusable(float time)
        : m_Time(time) {}

private:
    void Init() override { m_FinishTime = Time::Real() + m_Time; }
    bool keepWaiting() const override { return Time::Real() < m_FinishTime; }

    float m_Time; // seconds
    double m_FinishTime = 0;
};

// The routines that the scheduler uses. They do nothing until they are started.
namespace ASync {

// Runs the routine, then calls the action.
Routine AfterThis(Routine enumerator, Action<> action);
Routine WithDelayEnumerator(Duration duration, Action<> action, TimeContext timeContext);
Routine EveryFrameEnumerator(Action<> action);
Routine NextFrameEnumerator(Action<> action);
// Calls the condition while it returns true, waiting after each call. The wait is at least one frame, and exactly one
// if `wait` is null.
Routine EveryWaitEnumerator(std::shared_ptr<ReusableYieldInstruction> wait, std::function<bool()> condition);
Routine EveryWaitEnumeratorWithInitialDelay(std::shared_ptr<ReusableYieldInstruction> wait,
                                            std::function<bool()> condition);

// Spreads work: calls `onA(item, position)` for all items, in about `n` chunks with a wait after the first item of
// each.
template <class Items, class F>
Routine OverNYieldInstructions(Items collection, int n, F onA, Wait instruction) {
    int chunk = n > 0 ? std::max(1, static_cast<int>(std::size(collection)) / n) : 1;
    int position = 0;
    for (const auto& item : collection) {
        onA(item, position);
        if (position++ % chunk == 0) co_yield instruction;
    }
}

} // namespace ASync

} // namespace library
