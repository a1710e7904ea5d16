#pragma once

#include "game/world/objects/interactable_object.h"

namespace game {

// Poses a character's arms from its triggers: half raised towards a hovering item, fully raised with a held one. It
// sits on the character's root.
class CharacterTriggerAnimationCenter : public InteractableObject {
public:
    virtual void Refresh();
    void Fields(FieldList&) override;

protected:
    bool m_Enabled = true;
};

// The same for a robot with one arm.
class RobotHHTriggerAnimationCenter final : public CharacterTriggerAnimationCenter {
public:
    void Refresh() override;
};

} // namespace game
