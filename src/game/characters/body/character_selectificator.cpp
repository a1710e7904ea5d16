#include "game/characters/body/character_selectificator.h"

#include "game/characters/body/character_animator.h"
#include "game/characters/face/character_emotions.h"
#include "game/characters/face/character_sound.h"

namespace game {

void CharacterSelectificator::SetGui() {
    Run<CharacterAnimator>([](CharacterAnimator& animator) { animator.SetMainAnimation("Idle"); });
    Run<CharacterSound>([](CharacterSound& voice) { voice.PauseAudio(true); });
    Run<CharacterAnimationSetEmotions>([](CharacterAnimationSetEmotions& face) {
        face.PlayEmotion(ExpressionType::Null, CharacterEmotionsLoop::NoLoop);
    });
}

void CharacterSelectificator::SetGame() {
    Run<CharacterSound>([](CharacterSound& voice) { voice.PauseAudio(false); });
}

COMPONENTS(CharacterSelectificator)

} // namespace game
