/*
 * Plays a timeline from component data through a `TweenManager` that is built on first use and
 * kept until `recreate`. `Run` maps an action to calls on that manager, and automatic play on
 * enabling or disabling goes through it too. `RunEditMode` bypasses the manager and puts the
 * timeline's elements straight into a start or end state. The manager is built around the cached
 * timeline, so the two are dropped together.
 */
#include "library/tweens/serialized/glido_manager_v2.h"

#include "engine/objects/scene_object.h"
#include "library/reactive/scene_object_dispose_tracker.h"
#include "library/values/impossible_case.h"

namespace library {

FIELDS(GlidoManagerV2, Component, _time, _looping, _autoPlayMode, _timeline)
OPERATIONS(GlidoManagerV2, Component, Run, RunEditMode, recreate, title, percentageEditor, setPercentageEditor)

const TweenManager::Handle& GlidoManagerV2::manager() {
    if (_manager) return _manager;
    // A component that was never active gets no DestroyStep, so its object's tracker disposes the manager.
    auto parent = awakeCalled ? None::_ : Option<Ref<Component>>::Some(this);
    _manager = std::make_shared<TweenManager>(timeline(), TweenManagerLifetime::unbounded, _time, _looping, parent);
    _manager->context = Host().Path();
    if (!awakeCalled) AsDisposableTracker(*this).Track(_manager);
    return _manager;
}

void GlidoManagerV2::Run(Action action) {
    if (!Alive()) return;
    TweenManager::Handle player = manager(); // a callback may recreate it
    switch (action) {
    case Action::PlayForwards: player->play(true); return;
    case Action::PlayBackwards: player->play(false); return;
    case Action::ResumeForwards: player->resume(true); return;
    case Action::ResumeBackwards: player->resume(false); return;
    case Action::Resume: player->resume(); return;
    case Action::Stop: player->stop(); return;
    case Action::Reverse: player->reverse(); return;
    case Action::Rewind: player->rewind(false); return;
    case Action::RewindWithEffectsForRelative: player->rewind(true); return;
    // Unlike the StopAnd actions, the two Apply actions go to the timeline itself and don't stop
    // the player first.
    case Action::ApplyZeroState: applyAtStart(*player->timeline); return;
    case Action::ApplyMaxDurationState: applyAtEnd(*player->timeline); return;
    case Action::StopAndRewind: player->stop()->rewind(false); return;
    case Action::StopAndResetToStart: player->stopAndResetToStart(); return;
    case Action::StopAndResetToEnd: player->stopAndResetToEnd(); return;
    case Action::NotUsed: return;
    case Action::ResetToStartAndPlayForwards: player->stopAndResetToStart()->play(true); return;
    }
    // Every case returns, so only a value outside the enumeration gets here.
    throw ImpossibleCaseError(action);
}

void GlidoManagerV2::RunEditMode(Action action) {
    if (!Alive()) return;
    // The actions are sorted by the end they head for: backwards and rewinding ones go to the
    // start, forwards ones to the end. `Stop` and `Reverse` name no end, so nothing changes.
    switch (action) {
    case Action::PlayBackwards:
    case Action::ResumeBackwards:
    case Action::Rewind:
    case Action::RewindWithEffectsForRelative:
    case Action::ApplyZeroState:
    case Action::StopAndRewind:
    case Action::StopAndResetToStart: return resetAllElementsToStart(*timeline());
    case Action::PlayForwards:
    case Action::ResumeForwards:
    case Action::Resume:
    case Action::ApplyMaxDurationState:
    case Action::StopAndResetToEnd:
    case Action::ResetToStartAndPlayForwards: return resetAllElementsToEnd(*timeline());
    case Action::Stop:
    case Action::Reverse:
    case Action::NotUsed: return;
    }
    throw ImpossibleCaseError(action);
}

void GlidoManagerV2::recreate() {
    // Disposal comes first because it works through `_manager`; once the handle is empty, the old
    // manager can't be reached from here.
    Dispose();
    _manager = nullptr;
    _timeline.invalidate();
}

void GlidoManagerV2::Dispose() {
    // There is nothing to do if no manager was ever built. The handle is kept; `recreate` is what
    // clears it.
    if (_manager) _manager->Dispose();
}

std::string GlidoManagerV2::title() const {
    std::string path = Host().Name();
    for (const SceneObject* above = Host().Parent(); above; above = above->Parent()) path += " < " + above->Name();
    return path;
}

void GlidoManagerV2::EnableStep() {
    if (_autoPlayMode == AutoPlayMode::OnEnable) Run(Action::ResetToStartAndPlayForwards);
}

void GlidoManagerV2::DisableStep() {
    if (_autoPlayMode == AutoPlayMode::OnEnable) Run(Action::StopAndResetToEnd);
}

COMPONENTS(GlidoManagerV2)

} // namespace library
