#pragma once

#include "game/world/objects/interactable_object.h"

namespace library {
class OptiTwoStateAnimation;
}

namespace game {

// Tucks the hair in under a hat, and lets it out again.
class CharacterHairs final : public InteractableObject {
public:
    void ShowHairs(bool enable, bool fast);
    void Fields(FieldList&) override;

private:
    Ref<OptiTwoStateAnimation> m_HairAnimationCtrl; // starts with the hair shown, ends with it tucked in
};

} // namespace game
