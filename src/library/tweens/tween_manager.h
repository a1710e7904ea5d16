#pragma once

#include "library/reactive/rx_ref.h"
#include "library/reactive/subject2.h"
#include "library/reactive/trackers.h"
#include "library/tweens/tween_manager_lifetime.h"
#include "library/tweens/tween_timeline.h"

namespace engine {
class Component;
class FieldList;
} // namespace engine

namespace library {

// The frame phase in which a manager plays, and its clock.
enum class TweenTime : uint8_t { OnUpdate, OnUpdateUnscaled, OnLateUpdate, OnLateUpdateUnscaled, OnFixedUpdate };
ENUM_NAMES(TweenTime, OnUpdate, OnUpdateUnscaled, OnLateUpdate, OnLateUpdateUnscaled, OnFixedUpdate)

// Plays a timeline.
//
//     TweenManagerExts::managed(timeline, *this, TweenTime::OnUpdate)->play(true);
//
// A playing manager is kept alive; keep its handle to stop or replay it. Its callbacks must not hold the handle.
class TweenManager final : public IDisposable, public std::enable_shared_from_this<TweenManager> {
public:
    using Handle = std::shared_ptr<TweenManager>;

    struct Loop {
        // Restarts at each iteration, or reverses.
        enum class Mode : uint8_t { Normal, YoYo };
        static constexpr uint32_t TIMES_FOREVER = 0, TIMES_SINGLE = 1;

        uint32_t _times = TIMES_SINGLE;
        Mode _mode = Mode::Normal;

        uint32_t times() const { return _times; }
        Mode mode() const { return _mode; }
        bool isForever() const { return _times == TIMES_FOREVER; }
        bool shouldLoop(uint32_t currentIteration) const { return isForever() || currentIteration + 1 < _times; }

        static Loop withTimes(uint32_t times, Mode mode) { return {times, mode}; }
        static Loop forever(Mode mode) { return {TIMES_FOREVER, mode}; }
        static const Loop foreverYoYo, single;
        static const Loop singleYoYo; // once there and back

        bool operator==(const Loop&) const = default;
        int32_t GetHashCode() const { return CombineHashes(HashOf(_times), HashOf(_mode)); }
        std::string ToString() const;
        void Fields(FieldList& list);
    };

    // With a parent component, the manager also stops when that is destroyed.
    TweenManager(std::shared_ptr<ITweenTimeline> timeline, TweenManagerLifetime lifetime, TweenTime time, Loop looping,
                 Option<Ref<Component>> maybeParentComponent = {});
    ~TweenManager() override;

    const std::shared_ptr<ITweenTimeline> timeline;
    const TweenTime time;
    const Loop looping;
    float timescale = 1;
    std::string context; // the manager's name in error messages

    // Plays from the start, or backwards from the end.
    Handle play(bool forwards);
    Handle play(float startTime);
    // Plays from the current time.
    Handle resume();
    Handle resume(bool forwards);
    Handle stop();
    Handle reverse();
    Handle rewind(bool applyEffectsForRelativeTweens);
    Handle rewindTimePassed(bool applyEffectsForRelativeTweens); // stays in the current iteration
    Handle stopAndResetToStart();
    Handle stopAndResetToEnd();
    // Also ends the manager's own subscriptions.
    void Dispose() override;

    bool forwards() const { return _forwards; }
    bool isPlaying() const { return _isPlaying; }
    uint32_t currentIteration() const { return _currentIteration; } // completed iterations
    IRxVal<bool> isPlayingRx();
    // Holds whether the timeline has left its start. Updated only while it has subscribers.
    IRxVal<bool> isNotZeroStateRx();

    // These emit when playback starts from an end, and when it reaches its end. Stopping emits nothing.
    IRxObservable2<TweenCallback::Event> onStart();
    IRxObservable2<TweenCallback::Event> onEnd();
    // These subscribe until the tracker is disposed or, without one, for the manager's lifetime.
    Handle addOnStartCallback(Action<TweenCallback::Event> act, ITracker* customTracker = nullptr,
                              CallerData caller = CallerData::Here());
    Handle addOnEndCallback(Action<TweenCallback::Event> act, ITracker* customTracker = nullptr,
                            CallerData caller = CallerData::Here());
    IDisposableTracker& GetOrCreateTracker(CallerData caller = CallerData::Here());

    // For the runner: these return whether the manager may continue, and advance it by seconds of its clock. An error
    // is returned, and logged on request.
    bool keepRunning() const;
    Option<std::exception_ptr> update(float deltaTime, bool doLog);

private:
    void Step(float seconds);
    void End();
    void SetPlaying(bool isPlaying);
    float StartingEdge() const { return _forwards ? 0 : timeline->duration(); }
    float EndingEdge() const { return _forwards ? timeline->duration() : 0; }

    const TweenManagerLifetime _lifetime;
    const Option<Ref<Component>> _maybeParentComponent;
    bool _forwards = true;
    bool _isPlaying = false;
    uint32_t _currentIteration = 0;
    uint32_t _resumeCount = 0, _stopCount = 0;

    // Created on first use.
    std::unique_ptr<DisposableTracker> _tracker;
    std::optional<Subject2<TweenCallback::Event>> _onStart, _onEnd;
    std::optional<RxRef<bool>> _isPlayingRx;
};
ENUM_NAMES(TweenManager::Loop::Mode, Normal, YoYo)

inline constexpr TweenManager::Loop TweenManager::Loop::foreverYoYo{TIMES_FOREVER, Mode::YoYo};
inline constexpr TweenManager::Loop TweenManager::Loop::single{TIMES_SINGLE, Mode::Normal};
inline constexpr TweenManager::Loop TweenManager::Loop::singleYoYo{2, Mode::YoYo};

// These create a manager for a timeline or a single element, without starting it.
namespace TweenManagerExts {

TweenManager::Handle managed(std::shared_ptr<ITweenTimeline> timeline, TweenManagerLifetime lifetime, TweenTime time);
TweenManager::Handle managed(std::shared_ptr<ITweenTimeline> timeline, TweenManagerLifetime lifetime,
                             TweenManager::Loop looping, TweenTime time);
TweenManager::Handle managed(TweenTimeline::Element element, TweenManagerLifetime lifetime, TweenTime time,
                             float delay);
TweenManager::Handle managed(TweenTimeline::Element element, TweenManagerLifetime lifetime, TweenManager::Loop looping,
                             TweenTime time, float delay);
// Stops when the tracker is disposed.
TweenManager::Handle managed(TweenTimeline::Element element, ITracker& lifetimeTracker, TweenManager::Loop looping,
                             TweenTime time, float delay);

} // namespace TweenManagerExts

} // namespace library
