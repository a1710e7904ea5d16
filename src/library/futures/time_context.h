#pragma once

#include "engine/loop/time.h"
#include "engine/objects/ref.h"
#include "library/core/time_span.h"
#include "library/futures/coroutine.h"
#include "library/values/option.h"

namespace engine {
class Component;
}

namespace library {

// The clocks: real time, scaled game time, that of the physics steps, and game time as it would be without a scale.
enum class TimeScale : int32_t { Realtime, Engine, FixedTime, UnscaledTime };

struct IClock {
    virtual ~IClock() = default;
    virtual TimeSpan passedSinceStartup() const = 0;
};

// A clock, and delays by it.
class ITimeContext : public IClock {
public:
    // Runs the action once, unless the returned handle is disposed before.
    virtual ICoroutine After(TimeSpan duration, Action<> action) const = 0;
};
using ITimeContextEngine = ITimeContext;
using TimeContext = std::shared_ptr<const ITimeContext>;

// Delays that are routines of a component, and end with it; without one, or when it is gone, they are the scheduler's.
class SceneBehaviourTimeContext final : public ITimeContext,
                                        public std::enable_shared_from_this<SceneBehaviourTimeContext> {
public:
    // The clock gives seconds.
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

// These throw for a number that is none of the four.
TimeContext AsContext(TimeScale ts);
double Now(TimeScale ts);  // seconds
float Delta(TimeScale ts); // length of the current step, in seconds

} // namespace TimeScaleExts

// Repetitions. They stop without a word with the component that their context belongs to.
inline namespace TimeContextExts {

// The action says how long to wait for the next time; nothing ends it.
ICoroutine Every(const TimeContext& context, TimeSpan firstDelay, std::function<Option<TimeSpan>()> action);
// The delay is asked for before each time.
ICoroutine EveryForever(const TimeContext& context, std::function<TimeSpan()> calculateDelay, Action<> action);
// Until the condition returns false.
ICoroutine Every(const TimeContext& context, std::function<TimeSpan()> calculateDelay, std::function<bool()> condition);

} // namespace TimeContextExts

} // namespace library
