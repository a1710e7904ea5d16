#pragma once

#include "game/abilities/hints/hint_model.h"
#include "game/world/objects/interactable_object.h"

namespace game {

// Holds a hint that repeats a few times once its loop is started.
class LoopedHint : public InteractableObject {
public:
    // Returns the loop, which is created on first use.
    HintLoop& hintLoop();
    // Returns the object at which the hint is shown.
    Ref<SceneObject> Root() const { return model.Root(); }
    void DisableStep() override;
    void Fields(FieldList&) override;

protected:
    HintModel model;
    float startDelay = 2, delayBetweenHints = 10; // seconds
    uint32_t count = 3;                           // shows per loop
    uint32_t maxShowCount = 3;                    // shows in all, across runs

private:
    std::unique_ptr<HintLoop> _hintLoop;
};

// Starts its loop when its object is touched.
class ClickLoppedHint : public LoopedHint {
public:
    void ActionDown(Vector3 mousePosition, int index) override;
};

} // namespace game
