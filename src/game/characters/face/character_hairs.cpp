#include "game/characters/face/character_hairs.h"

#include "library/core/motion/opti_two_state_animation.h"

namespace game {

FIELDS(CharacterHairs, InteractableObject, m_HairAnimationCtrl)

void CharacterHairs::ShowHairs(bool enable, bool fast) {
    if (m_HairAnimationCtrl) m_HairAnimationCtrl->Play(!enable, fast);
}

COMPONENTS(CharacterHairs)

} // namespace game
