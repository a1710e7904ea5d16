#pragma once

#include "engine/basics/enum_names.h"
#include "game/world/objects/interactable_object.h"

namespace engine {
class ClipPlayer;
}

namespace hospital {

// The names are also those of the clips.
enum class RobotLeviathanAnimation : int32_t { Idle, Static };
ENUM_NAMES(RobotLeviathanAnimation, Idle, Static)

// Sways a robot while it is idle, holds it still while it works, and blinks its lights.
class RobotLeviathanAnimator final : public InteractableObject {
public:
    void SetAnimation(RobotLeviathanAnimation animation);
    void EnableLighting(bool value);
    void CreationStep() override;
    void Fields(FieldList&) override;

private:
    Ref<ClipPlayer> m_Animation, m_Lighting;
    RobotLeviathanAnimation m_CurAnim = RobotLeviathanAnimation::Idle;
};

} // namespace hospital
