#include "game/characters/body/animator_events.h"

#include "engine/motion/animator.h"
#include "game/characters/body/opti_character_animator.h"

namespace game {

FIELDS(AnimationKeyFramePass, AdvancedSceneBehaviour, m_Root)
OPERATIONS(AnimationKeyFramePass, AdvancedSceneBehaviour, KeyFrame)
FIELDS(AnimatorSoundPlayer, StateBehaviour, m_StateName, m_EnterStateSoundPlayer, m_LoopSoundPlayer,
       m_ExitStateSoundPlayer)

void AnimationKeyFramePass::KeyFrame(const std::string& key) {
    if (OptiCharacterAnimator::IsFastForwarding(*this)) return; // or the ill would sneeze at every load
    if (!m_Root) m_Root = &Host();
    m_Root->ForEach<InteractableObject>(In::ActiveBelow,
                                        [&key](InteractableObject& one) { one.AnimationKeyFrame(key); });
}

void AnimatorSoundPlayer::EnterStep(Animator& animator, int layer) {
    if (animator.State(layer) != AnimatorName(m_StateName)) return;
    if (!OptiCharacterAnimator::IsFastForwarding(animator)) m_EnterStateSoundPlayer.Play(&animator.Host());
    if (m_LoopSound) m_LoopSound->Stop();
}

void AnimatorSoundPlayer::LeaveStep(Animator& animator, int layer) {
    if (animator.State(layer) != AnimatorName(m_StateName)) return;
    if (!OptiCharacterAnimator::IsFastForwarding(animator)) m_ExitStateSoundPlayer.Play(&animator.Host());
    m_LoopSound = m_LoopSoundPlayer.Play(&animator.Host());
}

COMPONENTS(AnimationKeyFramePass)
RECORDS(AnimatorSoundPlayer)

} // namespace game
