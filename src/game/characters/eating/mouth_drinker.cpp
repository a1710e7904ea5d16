#include "game/characters/eating/mouth_drinker.h"

#include "game/characters/body/character.h"
#include "game/characters/body/character_flags.h"
#include "game/characters/face/character_emotions.h"
#include "game/world/objects/dynamic_object.h"

namespace game {

namespace {

constexpr float SmileAfterSeconds = 1;

} // namespace

FIELDS(MouthDrinker, LiquidUnlimitedTakerContainer, m_DynamicObject)

void MouthDrinker::FirstFrameStep() {
    LiquidUnlimitedTakerContainer::FirstFrameStep();
    m_CharacterParent = Get<CharacterBase>(In::Above);
}

void MouthDrinker::StartToBePoured(LiquidContainer&) {
    Misc::Run<CharacterAnimationSetEmotions>(m_CharacterParent, [](CharacterEmotionsBase& face) {
        face.PlayEmotion(ExpressionType::Drink, CharacterEmotionsLoop::LoopOnlyAnimation);
    });
    if (m_DynamicObject) m_DynamicObject->LogCharacterAction("Drink");
}

void MouthDrinker::EndToBePoured(LiquidContainer&) {
    Misc::Run<CharacterAnimationSetEmotions>(m_CharacterParent, [](CharacterEmotionsBase& face) {
        face.PlayEmotion(ExpressionType::Null, CharacterEmotionsLoop::NoLoop);
        face.PlayEmotion(ExpressionType::Positive, SmileAfterSeconds);
    });
}

bool MouthDrinker::IsBusy() const { return m_CharacterParent && IsFlagOn<DrinkAsSnappedProperty>(*m_CharacterParent); }

COMPONENTS(MouthDrinker)

} // namespace game
