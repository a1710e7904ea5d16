#include "game/characters/body/primitive_character.h"

#include "engine/motion/clip_player.h"
#include "game/characters/body/character_behaviour_model.h"

#include <limits>

namespace game {

namespace {
constexpr float NoSuchClip = std::numeric_limits<float>::lowest();
}

FIELDS(PrimitiveCharacterAnimator, AdvancedSceneBehaviour, m_Animation, m_InitialAnimation, m_AnimationName)
OPERATIONS(PrimitiveCharacterAnimator, AdvancedSceneBehaviour, Play, StopPlay)

float PrimitiveCharacterAnimator::Play(const std::string& name) {
    ClipState* clip = m_Animation->State(name);
    if (!clip) return NoSuchClip;
    if (std::exchange(m_AnimationName, name) != name) m_Animation->CrossFade(name);
    return clip->Length();
}

float PrimitiveCharacterAnimator::StopPlay(const std::string& name) {
    ClipState* clip = m_Animation->State(name);
    if (!clip) return NoSuchClip;
    m_AnimationName = name;
    m_Animation->Stop();
    m_Animation->Play(name);
    return clip->Length();
}

PrimitiveCharacterBehaviourModel::PrimitiveCharacterBehaviourModel() {
    Add("InputDown", Creates<InputCharacterDraggingPlacementModel>());
    Add("IdlePool", Creates<StandardIdlePlacementModel>());
}

COMPONENTS(PrimitiveCharacterAnimator, PrimitiveCharacterBehaviourModel)

} // namespace game
