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
    bool KeepsFinger() const override { return true; }
    // Shows the released look if `on`, else the pressed one.
    void SetButton(bool on);
    void Fields(FieldList&) override;

    Event<> OnPress;

private:
    Ref<SceneObject> visualsPressed, visualsNotPressed; // both optional
};

// Shows while no game runs.
class TVButtonPlay final : public TVButtonBase {
public:
    bool KeepsFinger() const override { return false; }
    void PlayTutorialAnimation();
    void StopTutorialAnimation();
    void Fields(FieldList&) override;

private:
    Ref<ClipPlayer> blinkingTutorial;
};

class TVButtonReset final : public TVButtonBase {};

} // namespace hospital
