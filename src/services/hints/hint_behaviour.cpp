/*
 * Runs one hint through the HintsManager, either on request or as a timed series. HintBehaviour
 * creates its entity at the first start and reuses it for later shows, while the manager keeps the
 * count for the model's key. HintLoop drives a HintBehaviour from a routine on its owner, and
 * checks the key only before the series starts.
 */
#include "services/hints/hint_behaviour.h"

#include "engine/drawing/camera.h"
#include "services/hints/hints_manager.h"

namespace services {

IHintEntity& HintBehaviour::StartHint(const CameraOption& camera) {
    if (!initializedHint) initializedHint = CreateHint(camera);
    HintsManager::Instance->RegisterEntity(initializedHint); // the manager's Dispose may have dropped it
    initializedHint->TryStartEffect();
    return *initializedHint;
}

void HintBehaviour::StopHint() {
    if (initializedHint) initializedHint->Stop();
}

bool HintBehaviour::CanShowHint() const { return HintsManager::Instance->CanShowHint(model.HintKey()); }
void HintBehaviour::FinalizeHint() { HintsManager::Instance->FinalizeHint(model.HintKey()); }
void HintBehaviour::ResetHint() { HintsManager::Instance->RestoreKey(model.HintKey(), maxShowCount); }

std::shared_ptr<IHintEntity> HintBehaviour::CreateHint(const CameraOption& camera) const {
    // Without a camera, ScalingAnimation keeps the side it has.
    return HintsManager::Instance->CreateResourceHint(model.Root(), model.HintPath(), model.HintKey(), maxShowCount,
                                                      model.animation(),
                                                      model.CenteredByCamera() ? camera : CameraOption());
}

HintLoop::HintLoop(Ref<Component> owner, const IHintModel& model, float startDelay, float delayBetweenHints,
                   uint32_t loopCount, uint32_t maxShowCount, GetCamera getCamera)
    : owner(owner)
    , model(model)
    , startDelay(startDelay)
    , delayBetweenHints(delayBetweenHints)
    , loopCount(loopCount)
    , getCamera(std::move(getCamera))
    , hintBehaviour(model, maxShowCount) {}

void HintLoop::TryStartHint() {
    if (!hintBehaviour.CanShowHint() || IsActive()) return;
    StopHint();
    routine = owner->StartRoutine(Loop());
}

void HintLoop::StopHint() {
    // The routine goes first, so that it can't start another show after the hint is stopped.
    routine.Stop();
    hintBehaviour.StopHint();
}

Routine HintLoop::Loop() {
    co_yield Seconds(startDelay);
    // With a start delay of 1, pauses of 2, two rounds and a hint of 2 seconds that is always in
    // view, shows start at about 1 and 5. The loop stays active until 9, through the last pause.
    for (uint32_t show = 0; show < loopCount; show++) {
        while (!CanBeSeen()) co_yield NextFrame;
        // The duration is read after the start, which sets it from the clip.
        float duration = hintBehaviour.StartHint(CameraOption::Some(getCamera())).duration();
        co_yield Seconds(duration);
        hintBehaviour.StopHint();
        co_yield Seconds(delayBetweenHints);
    }
}

bool HintLoop::CanBeSeen() const {
    Ref<Camera> camera = getCamera();
    Ref<SceneObject> target = model.Root();
    // With nothing to test against, the show goes ahead instead of waiting forever.
    if (!camera || !target) return true;
    return IsInView(*camera, target->Position()) && !HintsManager::Instance->IsShowingHint(*camera);
}

} // namespace services
