#pragma once

#include "game/abilities/hints/hint_model.h"
#include "game/world/objects/interactable_object.h"

namespace game {

class SnapperHolder;

// Base class of hints that draw an arrow from a dragged object to where it belongs. The first snap into the holder
// retires the hint for good.
class ArrowHint : public InteractableObject {
public:
    // Returns the objects that the arrow may start from. Called in the frame after any drag begins or ends.
    virtual std::vector<Component*> GetChildren() = 0;
    void EnableStep() override;
    void DisableStep() override;
    virtual void OnRefresh();

    HintBehaviour& hintArrow() { return _hintArrow; }
    // Keeps the arrow if it starts from one of `children`, moves it to the first otherwise, or stops it without any.
    void UpdateHintWithChildren(const std::vector<Component*>& children);
    void ForceStopHint();
    void TryStartHint(SceneObject& target);
    void PlayHint(SceneObject& target);
    void OnSnapped();
    void Fields(FieldList&) override;

protected:
    HintModel model;
    Ref<SnapperHolder> holder;

private:
    Routine SubscribeNextFrame();
    Routine UpdateNextFrame();

    HintBehaviour _hintArrow{model, UINT32_MAX};
    Ref<Component> _currentObject;
};

} // namespace game
