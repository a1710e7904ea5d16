#include "game/abilities/hints/looped_hint.h"

#include "game/world/camera/camera_controll.h"
#include "services/hints/hints_manager.h"

namespace game {

FIELDS(LoopedHint, InteractableObject, model, startDelay, delayBetweenHints, count, maxShowCount)

HintLoop& LoopedHint::hintLoop() {
    auto gameCamera = [] { return CameraControll::Instance ? CameraControll::Instance->GetCamera() : nullptr; };
    if (!_hintLoop)
        _hintLoop = HintsManager::Instance->CreateLoopingHints(model, startDelay, delayBetweenHints, count,
                                                               maxShowCount, gameCamera);
    return *_hintLoop;
}

// The HintsManager runs the loop, which would go on for an object that is hidden.
void LoopedHint::DisableStep() {
    if (_hintLoop) _hintLoop->StopHint();
}

void ClickLoppedHint::ActionDown(Vector3 mousePosition, int index) {
    LoopedHint::ActionDown(mousePosition, index);
    hintLoop().TryStartHint();
}

COMPONENTS(LoopedHint, ClickLoppedHint)

} // namespace game
