/*
 * Schedules single delays and repeating actions on a chosen clock, and maps a `TimeScale` to a
 * context, a current time or a step length. The repeating functions all end in one chain object:
 * the forms with separate functions wrap them into a single action that returns the next delay.
 * The chain asks its context for one delay at a time, and calls the action when that delay ends to
 * learn whether and when to go on.
 */
#include "library/futures/time_context.h"

#include "library/futures/async.h"

namespace library {

TimeContext SceneBehaviourTimeContext::WithBehaviour(Ref<Component> behaviour) const {
    return std::make_shared<SceneBehaviourTimeContext>(m_Clock, behaviour);
}

TimeSpan SceneBehaviourTimeContext::passedSinceStartup() const {
    // Rounds to the nearest `TimeSpan` step, where a plain cast would cut the fraction off.
    return std::chrono::round<TimeSpan>(std::chrono::duration<double>(m_Clock()));
}

ICoroutine SceneBehaviourTimeContext::After(TimeSpan duration, Action<> action) const {
    // `shared_from_this` requires that a `shared_ptr` owns this context; otherwise it throws
    // `std::bad_weak_ptr`.
    return ASync::WithDelay(Duration(duration), std::move(action), m_MaybeBehaviour, shared_from_this());
}

TimeContext TimeScaleExts::AsContext(TimeScale ts) {
    switch (ts) {
    case TimeScale::Realtime: return TimeContextU::realTime;
    case TimeScale::Engine: return TimeContextU::playMode;
    case TimeScale::FixedTime: return TimeContextU::fixedTime;
    case TimeScale::UnscaledTime: return TimeContextU::unscaledTime;
    }
    // Reached only by a value outside the enumeration, such as a cast integer.
    throw OutOfRangeError("ts: " + ToText(ts));
}

double TimeScaleExts::Now(TimeScale ts) {
    switch (ts) {
    case TimeScale::Realtime: return Time::Real();
    case TimeScale::Engine: return Time::Now();
    case TimeScale::FixedTime: return Time::Physics();
    case TimeScale::UnscaledTime: return Time::Unscaled();
    }
    throw OutOfRangeError("ts: " + ToText(ts));
}

float TimeScaleExts::Delta(TimeScale ts) {
    switch (ts) {
    case TimeScale::Realtime:
    // Real time shares the unscaled step, although `Now` reads a separate clock for each.
    case TimeScale::UnscaledTime: return Time::UnscaledDelta();
    case TimeScale::Engine: return Time::Delta();
    case TimeScale::FixedTime: return Time::PhysicsDelta;
    }
    throw OutOfRangeError("ts: " + ToText(ts));
}

namespace {

// A chain of delays, each created when the previous one ends.
class TimeContextEveryDurationCoroutine final : public ICoroutine::Body,
                                                public std::enable_shared_from_this<TimeContextEveryDurationCoroutine> {
public:
    TimeContextEveryDurationCoroutine(TimeContext context, std::function<Option<TimeSpan>()> action)
        : m_Context(std::move(context))
        , m_Action(std::move(action)) {}

    void Schedule(TimeSpan delay) {
        ICoroutine next = m_Context->After(delay, [self = shared_from_this()] { self->Step(); });
        // Storing an ended delay would overwrite its successor's handle, and `Dispose` would then
        // leave the successor running.
        if (IsRunning(next)) m_Current = next; // else it has already ended, and its successor may be running
    }
    void Dispose() override {
        // Makes a second call, or one after the chain has finished, do nothing.
        if (!IsRunning(state())) return;
        m_Current.Dispose();
        End(CoroutineState::Stopped);
    }

private:
    void Step() {
        if (!IsRunning(state())) return;
        Option<TimeSpan> delay = m_Action();
        if (!IsRunning(state())) return;                            // the action has stopped it
        constexpr TimeSpan shortest = std::chrono::milliseconds(1); // with some clocks a zero delay ends immediately
        // Delays of -5 ms and 0 both become 1 ms, while 20 ms stays as it is. The first delay
        // doesn't pass through here, so it isn't raised.
        if (delay)
            Schedule(std::max(*delay, shortest));
        else
            End(CoroutineState::Finished);
    }

    TimeContext m_Context;
    std::function<Option<TimeSpan>()> m_Action;
    ICoroutine m_Current;
};

} // namespace

ICoroutine TimeContextExts::Every(const TimeContext& context, TimeSpan firstDelay,
                                  std::function<Option<TimeSpan>()> action) {
    auto made = std::make_shared<TimeContextEveryDurationCoroutine>(context, std::move(action));
    // `Schedule` calls `shared_from_this`, so it can't move into the constructor, where no
    // `shared_ptr` owns the object yet.
    made->Schedule(firstDelay);
    return ICoroutine(made);
}

ICoroutine TimeContextExts::EveryForever(const TimeContext& context, std::function<TimeSpan()> calculateDelay,
                                         Action<> action) {
    auto always = [action] {
        action();
        return true;
    };
    return Every(context, std::move(calculateDelay), always);
}

ICoroutine TimeContextExts::Every(const TimeContext& context, std::function<TimeSpan()> calculateDelay,
                                  std::function<bool()> condition) {
    // The first delay is calculated before this function returns, the later ones only after the
    // condition has returned true. With delays of 2 s and then 3 s, the condition is called at
    // about 2 s and 5 s.
    TimeSpan first = calculateDelay();
    return Every(context, first, [calculateDelay, condition]() -> Option<TimeSpan> {
        return condition() ? Option<TimeSpan>::Some(calculateDelay()) : None::_;
    });
}

} // namespace library
