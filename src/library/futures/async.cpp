/*
 * Schedules work in several ways: one-shot actions wait in a helper component's list under their
 * frame number, tracked ones poll a condition on its update stream, and the others are coroutines
 * or a component that counts physics steps. Where the caller names no component or scene object,
 * the shared helper from `behaviour()` does the work. The overloads convert their arguments and
 * forward to a few functions that start the routines.
 */
#include "library/futures/async.h"

#include "engine/objects/world.h"
#include "library/futures/async_helper_behaviour.h"
#include "library/futures/async_routines.h"

namespace library {

static Ref<ASyncHelperBehaviour> g_Behaviour;

ASyncHelperBehaviour& ASync::behaviour() {
    if (g_Behaviour) return *g_Behaviour;
    try {
        SceneObject& object = World::Create("ASync Helper");
        World::KeepAcrossScenes(object);
        // Assigned only after the component was added, so the next call tries again if creation
        // fails.
        g_Behaviour = &object.Add<ASyncHelperBehaviour>();
        return *g_Behaviour;
    } catch (...) {
        throw Exception("Failed to create ASync Helper! Make sure ASync is initialized from main thread!",
                        std::current_exception());
    }
}

IRxObservable2<Unit> ASync::onUpdate() { return behaviour().onUpdate(); }
IRxObservable2<Unit> ASync::onLateUpdate() { return behaviour().onLateUpdate(); }
IRxObservable2<bool> ASync::onAppPause() { return behaviour().onPause(); }
IRxObservable2<Unit> ASync::onAppQuit() { return behaviour().onQuit(); }
IRxVal<bool> ASync::hasFocus() { return behaviour().hasFocus(); }

// ---- once

Disposable ASync::RunOnMainThread(int64_t frameIndex, Action<> action) {
    // Held as a `Ref`, so that disposing the result after the helper is destroyed does nothing.
    Ref<ASyncHelperBehaviour> helper = &behaviour();
    // Passes a copy, because `takeBack` needs an equal action and the same frame to find the entry
    // again.
    helper->Add(action, frameIndex);
    auto takeBack = [=] {
        if (helper) helper->Remove(action, frameIndex);
    };
    return std::make_shared<ActionDisposable>(takeBack, false);
}
Disposable ASync::AfterXFrames(int framesToSkip, Action<> action) {
    // In frame 100, skipping 1 makes the action due in frame 101. Skipping 0 makes it due at once:
    // it runs in this frame's pass, or in the next frame's if that pass is over.
    return RunOnMainThread(Time::Frame() + framesToSkip, std::move(action));
}
Disposable ASync::NextFrame(Action<> action) { return AfterXFrames(1, std::move(action)); }

// The first call of the condition comes with the next update, not from here. The subscription ends
// itself when the condition returns false.
void ASync::OnUpdateTracked(std::function<bool()> condition, ITracker& tracker) {
    Subscribe(onUpdate(), tracker, [condition](Unit, const ISubscription& own) {
        if (!condition()) own.Unsubscribe();
    });
}

void ASync::WithDelayTracked(float seconds, Action<> action, ITracker& tracker) {
    // Runs the action before returning, without using the tracker.
    if (seconds <= 0) return action();
    // The clock starts here, not at the first update. With a start of 10 and a delay of 2, an
    // update at 11.9 keeps waiting, and the first one at 12 or later runs the action and ends the
    // subscription.
    auto waits = [=, start = Time::Now()] {
        if (Time::Now() - start < seconds) return true;
        action();
        return false;
    };
    OnUpdateTracked(waits, tracker);
}

// A component that is null or already destroyed is replaced by the scheduler's, so the routine
// still runs.
static Component& HostOf(const Ref<Component>& component) { return component ? *component : ASync::behaviour(); }

ICoroutine ASync::WithDelay(Duration duration, Action<> action, Ref<Component> component,
                            const TimeContext& timeContext) {
    return EngineCoroutine::Start(HostOf(component), WithDelayEnumerator(duration, std::move(action), timeContext));
}
ICoroutine ASync::WithDelay(Duration duration, Action<> action, Ref<Component> component, TimeScale timeScale) {
    return WithDelay(duration, std::move(action), component, AsContext(timeScale));
}
ICoroutine ASync::WithDelay(float seconds, Action<> action, Ref<Component> component, TimeScale timeScale) {
    return WithDelay(Duration(seconds), std::move(action), component, timeScale);
}

Action<> ASync::WithDelayFixedUpdate(SceneObject& sceneObject, float delay, Action<> action) {
    if (delay < 0.000001f) {
        action();
        return [] {};
    }
    // Each call adds its own component, so delays on one object run independently. With physics
    // steps of 0.02 seconds, a delay of 0.05 leaves 0.03, 0.01, then -0.01, so the action runs in
    // the third step.
    auto& helper = sceneObject.Add<ASyncFixedUpdateHelperBehaviour>();
    helper.Init(delay, std::move(action));
    // The helper destroys itself when it has finished, so a later cancel finds a dead reference
    // and does nothing.
    return [helper = Ref<ASyncFixedUpdateHelperBehaviour>(&helper)] {
        if (helper) helper->Cancel();
    };
}

// ---- repeatedly

static std::shared_ptr<ReusableYieldInstruction> RealSeconds(float seconds) {
    // Makes a new wait for each routine, because the object stores its own finish time and can't
    // be shared by routines that run at once.
    return std::make_shared<WaitForSecondsRealtimeReusable>(seconds);
}

ICoroutine ASync::StartCoroutine(Routine routine) { return EngineCoroutine::Start(behaviour(), std::move(routine)); }

ICoroutine ASync::EveryFrame(std::function<bool()> condition) { return EveryFrame(behaviour(), std::move(condition)); }
ICoroutine ASync::EveryFrame(Component& component, std::function<bool()> condition) {
    // Without a wait object, the routine pauses for exactly one frame between calls.
    return EngineCoroutine::Start(component, EveryWaitEnumerator(nullptr, std::move(condition)));
}
ICoroutine ASync::EveryFrame(SceneObject& sceneObject, std::function<bool()> condition) {
    return EveryFrame(CoroutineHelper(sceneObject), std::move(condition));
}

ICoroutine ASync::EveryXSeconds(float seconds, std::function<bool()> condition) {
    return EveryXSeconds(seconds, behaviour(), std::move(condition));
}
ICoroutine ASync::EveryXSeconds(float seconds, Component& component, std::function<bool()> condition) {
    return EngineCoroutine::Start(component, EveryWaitEnumerator(RealSeconds(seconds), std::move(condition)));
}
ICoroutine ASync::EveryXSeconds(float seconds, SceneObject& sceneObject, std::function<bool()> condition) {
    return EveryXSeconds(seconds, CoroutineHelper(sceneObject), std::move(condition));
}
ICoroutine ASync::EveryXSecondsWithDelay(float seconds, std::function<bool()> condition) {
    return StartCoroutine(EveryWaitEnumeratorWithInitialDelay(RealSeconds(seconds), std::move(condition)));
}

IRxObservable2<Unit> ASync::EveryXSeconds(float seconds, ITracker& tracker) {
    auto start = [seconds](std::function<bool()> condition) { return EveryXSeconds(seconds, std::move(condition)); };
    return EveryXObservable(tracker, start).first;
}

std::pair<IRxObservable2<Unit>, ICoroutine>
ASync::EveryXObservable(ITracker& tracker, const std::function<ICoroutine(std::function<bool()>)>& factory) {
    Subject2<Unit> events;
    // The lambda holds a copy of the subject, and relies on it reaching the same subscribers as
    // the returned one. It returns true each time, so the stream ends through the tracker or the
    // returned routine. Events pushed while the factory is still running come before the caller
    // can subscribe.
    ICoroutine routine = factory([events] {
        events.Push({});
        return true;
    });
    tracker.Track(routine);
    return {events, routine};
}

ASyncHelperBehaviourEmpty& ASync::CoroutineHelper(SceneObject& sceneObject) {
    // Reuses the component if the object has one, so repeated calls don't pile up helpers.
    auto* known = sceneObject.Get<ASyncHelperBehaviourEmpty>();
    return known ? *known : sceneObject.Add<ASyncHelperBehaviourEmpty>();
}

} // namespace library
