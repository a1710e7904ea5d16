#pragma once

#include "game/world/objects/interactable_object.h"

namespace engine {
class ClipPlayer;
}

namespace hospital {

// A button of the television. It acts when the finger comes down.
class TVButtonBase : public InteractableObject {
public:
    void EnableStep() override { SetButton(true); }
    void ActionDown(Vector3 mousePosition, int index) override;
    void ActionUp(Vector3 mousePosition) override;
    // Shows the released look if `on`, else the pressed one.
    void SetButton(bool on);
    void Fields(FieldList&) override;

    Event<> OnPress;

private:
    Ref<SceneObject> visualsPressed, visualsNotPressed; // both optional
};

class TVButtonPlay final : public TVButtonBase {
public:
    void PlayTutorialAnimation();
    void StopTutorialAnimation();
    void Fields(FieldList&) override;

private:
    Ref<ClipPlayer> blinkingTutorial;
};

class TVButtonReset final : public TVButtonBase {};

} // namespace hospital
