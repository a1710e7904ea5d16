#include "game/characters/body/character_drag_animation_behaviour.h"

#include "game/characters/body/character_animator.h"
#include "game/characters/body/character_flags.h"

namespace game {

std::string CharacterDragAnimationBehaviour::PoseOr(const char* standard) const {
    if (IsFlagOn<PhoneRightTalkProperty>(*this)) return "PhoneRight";
    if (IsFlagOn<PhoneLeftTalkProperty>(*this)) return "PhoneLeft";
    return IsFlagOn<BothHandsBusyProperty>(*this) ? "Hold" : standard;
}

void CharacterDragAnimationBehaviour::ShowIdlePose(const SceneObject& character) {
    std::string pose;
    character.ForEach<CharacterDragAnimationBehaviour>(
        In::Object, [&pose](CharacterDragAnimationBehaviour& poses) { pose = poses.GetAnimationForIdle(); });
    character.ForEach<CharacterAnimator>(In::Object,
                                         [&pose](CharacterAnimator& animator) { animator.SetMainAnimation(pose); });
}

COMPONENTS(CharacterDragAnimationBehaviour)

} // namespace game
