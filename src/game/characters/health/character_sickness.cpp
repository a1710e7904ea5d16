#include "game/characters/health/character_sickness.h"

#include "game/characters/body/character_animator.h"
#include "game/characters/face/character_emotions.h"
#include "game/characters/face/character_eyes.h"
#include "game/characters/health/character_virus_infection_manager.h"

namespace game {

FIELDS(CharacterSickness, InteractableObject, m_InfectionManager, m_Eyes, m_Emotions, m_Animator, m_SnotBubble,
       m_SniffleSoundPlayer)

void CharacterSickness::SetSickness(bool value) {
    m_Eyes->SetSick(value);
    m_Emotions->SetBackgroundEmotion(value ? ExpressionType::Sick_Background : ExpressionType::Neutral_Background);
    m_Animator->SetBoolParam("Sick", value);
    m_SnotBubble->SetActive(value);
}

void CharacterSickness::AnimationKeyFrame(const std::string& key) {
    if (key == "SneezeStart")
        m_Emotions->PlayEmotion(ExpressionType::Sneeze, CharacterEmotionsLoop::NoLoop);
    else if (key == "SneezeEnd")
        m_InfectionManager->CheckCollisions();
    else if (key == "Sniffle")
        m_SniffleSoundPlayer.Play(&Host());
}

COMPONENTS(CharacterSickness)

} // namespace game
