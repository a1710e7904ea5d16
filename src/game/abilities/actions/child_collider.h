#pragma once

#include "game/world/objects/interactable_object.h"

namespace game {

// Forwards the touches on its own body to other components, which gives them a second touch area.
class ChildCollider final : public InteractableObject {
public:
    void ActionDown(Vector3 mousePosition, int index) override;
    void ActionStay(Vector3 mousePosition) override;
    void ActionUp(Vector3 mousePosition) override;
    void ActionCancel(Vector3 mousePosition) override;
    bool KeepsFinger() const override;
    void Fields(FieldList&) override;

private:
    Refs<InteractableObject> m_Parent;
};

} // namespace game
