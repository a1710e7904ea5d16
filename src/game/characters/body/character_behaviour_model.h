#pragma once

#include "game/world/drag/gui_dragging_placement_model.h"
#include "game/world/objects/behaviour_model_base.h"
#include "game/world/placement/idle_placement_model.h"
#include "game/world/placement/snap_placement_model.h"

#include <optional>

namespace game {

// The standard states of a movable object, with a drag and a rest that also drive the character's animator.
class CharacterBehaviourModel : public StandardDynamicBehaviourModelBase {
public:
    CharacterBehaviourModel();
};

// Lets the character dangle while it is dragged.
class InputCharacterDraggingPlacementModel : public InputObjForGUIDraggingPlacementModel {
public:
    void Construct() override;
    void Destruct() override;
    void InputActionDown(Vector2 worldPos, int index) override;
    void ProcessMovement(Vector3 mousePosition, bool instant) override;
    void Displace(Vector2 displace) override;

private:
    void SetDangling(bool dangling);

    // Replaces m_StartDragObjectPosition once the character is carried. Empty unless it was taken lying.
    std::optional<Vector2> m_Hanging;
};

// Stands the character upright, in the pose that its flags ask for.
class CharacterIdleStandingPlacementModel : public StandardIdlePlacementModel {
public:
    void Construct() override;
    void RefreshActionAnimation() override;
};

class CharacterSnapPlacementModel final : public StandardSnapPlacementModel {};

} // namespace game
