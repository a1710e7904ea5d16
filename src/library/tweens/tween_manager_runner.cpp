/*
 * Steps the registered tween managers from the engine's update, late update and physics callbacks,
 * with a separate set for each clock. Each callback records its phase and then runs its sets with
 * the matching time delta. Both `add` and `remove` end in the same `Update`, which keeps or drops
 * the manager by its playing state at that moment, so that state must change before the call.
 */
#include "library/tweens/tween_manager_runner.h"

#include "engine/basics/time.h"
#include "engine/objects/world.h"
#include "library/core/log.h"
#include "library/values/impossible_case.h"

#include <cassert>
#include <utility>

namespace library {

static Ref<TweenManagerRunner> g_Instance;

TweenManagerRunner& TweenManagerRunner::instance() {
    if (!g_Instance) {
        SceneObject& host = World::Create("TweenManagerRunner");
        World::KeepAcrossScenes(host);
        g_Instance = &host.Add<TweenManagerRunner>();
    }
    return *g_Instance;
}

bool TweenManagerRunner::hasActiveInstance() { return bool(g_Instance); }

void TweenManagerRunner::add(const TweenManager::Handle& manager) {
    Tweens& set = lookupSet(manager->time);
    try {
        // `phase` keeps its value after a pass ends, so a manager added between two passes also
        // applies its state here if the last pass was its own.
        if (phaseEqualsTweenTime(phase, manager->time))
            manager->timeline->applyStateAt(manager->timeline->timePassed());
    } catch (...) {
        Log::Error("Error trying to apply state at " + manager->context + "\n" + ToText(std::current_exception()));
        // Has to come before `Update`, which would keep the failing manager if it were still
        // playing.
        manager->stop();
    }
    set.Update(manager);
}

void TweenManagerRunner::remove(const TweenManager::Handle& manager) { lookupSet(manager->time).Update(manager); }

void TweenManagerRunner::FrameStep() {
    phase = EnginePhase::Update;
    onUpdate.runOn(Time::Delta());
    onUpdateUnscaled.runOn(Time::UnscaledDelta());
}

void TweenManagerRunner::LateFrameStep() {
    phase = EnginePhase::LateUpdate;
    onLateUpdate.runOn(Time::Delta());
    onLateUpdateUnscaled.runOn(Time::UnscaledDelta());
}

void TweenManagerRunner::PhysicsStep() {
    phase = EnginePhase::FixedUpdate;
    onFixedUpdate.runOn(Time::PhysicsDelta);
}

TweenManagerRunner::Tweens& TweenManagerRunner::lookupSet(TweenTime time) {
    switch (time) {
    case TweenTime::OnUpdate: return onUpdate;
    case TweenTime::OnUpdateUnscaled: return onUpdateUnscaled;
    case TweenTime::OnLateUpdate: return onLateUpdate;
    case TweenTime::OnLateUpdateUnscaled: return onLateUpdateUnscaled;
    case TweenTime::OnFixedUpdate: return onFixedUpdate;
    }
    throw ImpossibleCaseError(time);
}

bool TweenManagerRunner::phaseEqualsTweenTime(EnginePhase phase, TweenTime time) {
    switch (time) {
    case TweenTime::OnUpdate:
    case TweenTime::OnUpdateUnscaled: return phase == EnginePhase::Update;
    case TweenTime::OnLateUpdate:
    case TweenTime::OnLateUpdateUnscaled: return phase == EnginePhase::LateUpdate;
    case TweenTime::OnFixedUpdate: return phase == EnginePhase::FixedUpdate;
    }
    throw ImpossibleCaseError(time);
}

void TweenManagerRunner::Tweens::Update(const TweenManager::Handle& manager) {
    // `runOn` is iterating over `current`, so changing the set now would disturb its loop.
    if (running)
        toUpdate.push_back(manager);
    else if (manager->isPlaying())
        current.Add(manager);
    else
        current.Remove(manager);
}

void TweenManagerRunner::Tweens::runOn(float deltaTime) {
    running = true;
    // A manager stopped earlier in this pass is still in the set, hence the check before each
    // step.
    for (const TweenManager::Handle& manager : current)
        if (manager->isPlaying()) Run(*manager, deltaTime);
    running = false;
    // With `running` cleared, these calls change the set itself. The state at this point decides:
    // a manager started and then stopped during the pass is queued twice, and both calls remove
    // it.
    for (const TweenManager::Handle& manager : std::exchange(toUpdate, {})) Update(manager);
    assert(AreAllPlaying());
}

bool TweenManagerRunner::Tweens::AreAllPlaying() const {
    for (const TweenManager::Handle& manager : current)
        if (!manager->isPlaying()) return false;
    return true;
}

void TweenManagerRunner::Tweens::Run(TweenManager& manager, float deltaTime) {
    try {
        // The lifetime is checked first, so the step is skipped once it has ended. An error
        // returned by `update` is rethrown to share the handling of thrown ones.
        if (!manager.keepRunning())
            manager.stop();
        else if (auto error = manager.update(deltaTime, false))
            std::rethrow_exception(*error);
    } catch (...) {
        Log::Error("Tween stopped, because it threw an exception. Context: " + manager.context + "\n" +
                   ToText(std::current_exception()));
        manager.stop();
    }
}

} // namespace library
