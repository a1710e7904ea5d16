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

// The scheduler: runs things later, or again and again. All of it happens on the main thread.
//
//     ASync::NextFrame([this] { Settle(); });
//     ASync::WithDelay(2, [this] { Ring(); }, this);                       // ends with this component
//     m_Turning = ASync::EveryFrame([this] { return Turn(); });            // as long as it returns true
//
// What is given a component is a routine of that: it ends without a word when the component is destroyed or its object
// deactivated. All other routines are the scheduler's own.
namespace ASync {

ASyncHelperBehaviour& behaviour();

// Told in every frame, and of what happens to the program. Each needs "library/reactive/subscribe.h" to listen to.
IRxObservable2<Unit> onUpdate();
IRxObservable2<Unit> onLateUpdate(); // after all frame steps
IRxObservable2<bool> onAppPause();
IRxObservable2<Unit> onAppQuit();
IRxVal<bool> hasFocus();

// Once, in the frame of that number, or in this one if its scheduled actions haven't run yet. Disposing the result
// takes it back.
Disposable RunOnMainThread(int64_t frameIndex, Action<> action);
Disposable AfterXFrames(int framesToSkip, Action<> action);
Disposable NextFrame(Action<> action);

// Ended by the tracker as well.
void OnUpdateTracked(std::function<bool()> condition, ITracker& tracker);
void WithDelayTracked(float seconds, Action<> action, ITracker& tracker); // of game time

// Once. With `TimeScale::Engine` always in a later frame; by the other clocks a delay of nothing is over at once.
ICoroutine WithDelay(Duration duration, Action<> action, Ref<Component> component, const TimeContext& timeContext);
ICoroutine WithDelay(Duration duration, Action<> action, Ref<Component> component, TimeScale timeScale);
ICoroutine WithDelay(float seconds, Action<> action, Ref<Component> component = nullptr,
                     TimeScale timeScale = TimeScale::Engine);
// By the physics steps. The result cancels it.
Action<> WithDelayFixedUpdate(SceneObject& sceneObject, float delay, Action<> action);

ICoroutine StartCoroutine(Routine routine);

// At once, and then in each frame while the condition returns true.
ICoroutine EveryFrame(std::function<bool()> condition);
ICoroutine EveryFrame(Component& component, std::function<bool()> condition);
ICoroutine EveryFrame(SceneObject& sceneObject, std::function<bool()> condition);
// At once, and then each time that so much real time has passed.
ICoroutine EveryXSeconds(float seconds, std::function<bool()> condition);
ICoroutine EveryXSeconds(float seconds, Component& component, std::function<bool()> condition);
ICoroutine EveryXSeconds(float seconds, SceneObject& sceneObject, std::function<bool()> condition);
ICoroutine EveryXSecondsWithDelay(float seconds, std::function<bool()> condition);
// The same as events, until the tracker is disposed.
IRxObservable2<Unit> EveryXSeconds(float seconds, ITracker& tracker);
// Of any routine: the factory starts one that calls what it is given for each event.
std::pair<IRxObservable2<Unit>, ICoroutine>
EveryXObservable(ITracker& tracker, const std::function<ICoroutine(std::function<bool()>)>& factory);

// The object's component for routines.
ASyncHelperBehaviourEmpty& CoroutineHelper(SceneObject& sceneObject);

} // namespace ASync

} // namespace library
