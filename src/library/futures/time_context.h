#pragma once

#include "engine/basics/ref.h"
#include "engine/basics/time.h"
#include "library/core/time_span.h"
#include "library/futures/coroutine.h"
#include "library/values/option.h"

namespace engine {
class Component;
}

namespace library {

// The clocks: real time, scaled game time, physics time, and unscaled game time.
enum class TimeScale : int32_t { Realtime, Engine, FixedTime, UnscaledTime };

struct IClock {
    virtual ~IClock() = default;
    virtual TimeSpan passedSinceStartup() const = 0;
};

// A clock that can schedule delays.
class ITimeContext : public IClock {
public:
    // Runs the action once, unless the returned handle is disposed first.
    virtual ICoroutine After(TimeSpan duration, Action<> action) const = 0;
};
using ITimeContextEngine = ITimeContext;
using TimeContext = std::shared_ptr<const ITimeContext>;

// Runs delays as routines of a component, so that they end with it. If the component is null or destroyed, the
// scheduler runs them.
class SceneBehaviourTimeContext final : public ITimeContext,
                                        public std::enable_shared_from_this<SceneBehaviourTimeContext> {
public:
    // `clock` returns seconds.
    explicit SceneBehaviourTimeContext(double (*clock)(), Ref<Component> behaviour = nullptr)
        : m_Clock(clock)
        , m_MaybeBehaviour(behaviour) {}
    TimeContext WithBehaviour(Ref<Component> behaviour) const;

    TimeSpan passedSinceStartup() const override;
    ICoroutine After(TimeSpan duration, Action<> action) const override;

private:
    double (*m_Clock)();
    Ref<Component> m_MaybeBehaviour;
};

namespace TimeContextU {

using Shared = std::shared_ptr<const SceneBehaviourTimeContext>;
inline const Shared playMode = std::make_shared<SceneBehaviourTimeContext>(Time::Now); // scaled game time
inline const Shared unscaledTime = std::make_shared<SceneBehaviourTimeContext>(Time::Unscaled);
inline const Shared fixedTime = std::make_shared<SceneBehaviourTimeContext>(Time::Physics);
inline const Shared realTime = std::make_shared<SceneBehaviourTimeContext>(Time::Real);
inline const Shared& default_ = playMode;

} // namespace TimeContextU

inline namespace TimeScaleExts {

// These throw for an invalid `TimeScale`.
TimeContext AsContext(TimeScale ts);
double Now(TimeScale ts);  // seconds
float Delta(TimeScale ts); // length of the current step, in seconds

} // namespace TimeScaleExts

// Repeating actions. They stop silently with their context's component.
inline namespace TimeContextExts {

// The action returns the delay until its next call, or an empty option to stop.
ICoroutine Every(const TimeContext& context, TimeSpan firstDelay, std::function<Option<TimeSpan>()> action);
// Calls `calculateDelay` before each repetition.
ICoroutine EveryForever(const TimeContext& context, std::function<TimeSpan()> calculateDelay, Action<> action);
// Repeats until the condition returns false.
ICoroutine Every(const TimeContext& context, std::function<TimeSpan()> calculateDelay, std::function<bool()> condition);

} // namespace TimeContextExts

} // namespace library
