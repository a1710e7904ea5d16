#pragma once

#include "game/things/objects/interactable_object.h"

namespace game {

// Chooses a character's main pose from its flags, as a name for CharacterAnimator::SetMainAnimation.
class CharacterDragAnimationBehaviour final : public InteractableObject {
public:
    std::string GetAnimationForIdle() const { return PoseOr("Idle"); }
    std::string GetAnimationForDrag() const { return PoseOr("Dragging"); }
    // Puts a standing or seated character into its idle pose. Does nothing to an object without this component.
    static void ShowIdlePose(const SceneObject& character);

private:
    std::string PoseOr(const char* standard) const;
};

} // namespace game
