#pragma once

#include "library/core/duration.h"
#include "library/futures/time_context.h"

namespace engine {
class SceneObject;
}

namespace library {

class ASyncHelperBehaviour;
class ASyncHelperBehaviourEmpty;
class ITracker;
struct Unit;
template <class A>
class IRxObservable2;
template <class A>
class IRxVal;

// The scheduler: runs actions later or repeatedly, always on the main thread.
//
//     ASync::NextFrame([this] { Settle(); });
//     ASync::WithDelay(2, [this] { Ring(); }, this);                       // ends with this component
//     m_Turning = ASync::EveryFrame([this] { return Turn(); });            // as long as it returns true
//
// A routine that is given a component belongs to it, and ends silently when the component is destroyed or its object is
// deactivated. All other routines belong to the scheduler.
namespace ASync {

ASyncHelperBehaviour& behaviour();

// Streams of frame and application events. Include "library/reactive/subscribe.h" to subscribe to them.
IRxObservable2<Unit> onUpdate();
IRxObservable2<Unit> onLateUpdate(); // after all frame steps
IRxObservable2<bool> onAppPause();
IRxObservable2<Unit> onAppQuit();
IRxVal<bool> hasFocus();

// Runs the action once, in the given frame, or in this one if its scheduled actions haven't run yet. Disposing the
// result cancels it.
Disposable RunOnMainThread(int64_t frameIndex, Action<> action);
Disposable AfterXFrames(int framesToSkip, Action<> action);
Disposable NextFrame(Action<> action);

// These also stop when the tracker is disposed.
void OnUpdateTracked(std::function<bool()> condition, ITracker& tracker);
void WithDelayTracked(float seconds, Action<> action, ITracker& tracker); // game time

// Calls the action once after the delay. With `TimeScale::Engine` that is always in a later frame; with the other
// clocks a zero delay ends immediately.
ICoroutine WithDelay(Duration duration, Action<> action, Ref<Component> component, const TimeContext& timeContext);
ICoroutine WithDelay(Duration duration, Action<> action, Ref<Component> component, TimeScale timeScale);
ICoroutine WithDelay(float seconds, Action<> action, Ref<Component> component = nullptr,
                     TimeScale timeScale = TimeScale::Engine);
// Counts the delay in physics steps. Call the result to cancel it.
Action<> WithDelayFixedUpdate(SceneObject& sceneObject, float delay, Action<> action);

ICoroutine StartCoroutine(Routine routine);

// Calls the condition immediately, then in each frame while it returns true.
ICoroutine EveryFrame(std::function<bool()> condition);
ICoroutine EveryFrame(Component& component, std::function<bool()> condition);
ICoroutine EveryFrame(SceneObject& sceneObject, std::function<bool()> condition);
// Calls the condition immediately, then every `seconds` of real time while it returns true.
ICoroutine EveryXSeconds(float seconds, std::function<bool()> condition);
ICoroutine EveryXSeconds(float seconds, Component& component, std::function<bool()> condition);
ICoroutine EveryXSeconds(float seconds, SceneObject& sceneObject, std::function<bool()> condition);
ICoroutine EveryXSecondsWithDelay(float seconds, std::function<bool()> condition);
// Returns a stream with the same timing, which emits until the tracker is disposed.
IRxObservable2<Unit> EveryXSeconds(float seconds, ITracker& tracker);
// Turns any routine into a stream: the factory starts a routine that calls the given function for each event.
std::pair<IRxObservable2<Unit>, ICoroutine>
EveryXObservable(ITracker& tracker, const std::function<ICoroutine(std::function<bool()>)>& factory);

// Returns the component that hosts the object's routines.
ASyncHelperBehaviourEmpty& CoroutineHelper(SceneObject& sceneObject);

} // namespace ASync

} // namespace library
