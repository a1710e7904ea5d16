#pragma once

#include "library/core/duration.h"
#include "library/futures/time_context.h"

namespace library {

// A wait that can be used again, so that a repetition allocates nothing:
//
//     while (wait.MoveNext()) co_yield NextFrame;
class ReusableYieldInstruction {
public:
    virtual ~ReusableYieldInstruction() = default;
    // The first call begins the wait. False when it is over; the next call begins a new one.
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

// The routines that the scheduler starts. They do nothing by themselves.
namespace ASync {

// Calls the action when the other one has ended.
Routine AfterThis(Routine enumerator, Action<> action);
Routine WithDelayEnumerator(Duration duration, Action<> action, TimeContext timeContext);
Routine EveryFrameEnumerator(Action<> action);
Routine NextFrameEnumerator(Action<> action);
// Calls the condition while it returns true, with a wait after each call. Without one, and at least, that is a frame.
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
