#include "game/characters/mounts/trigger_animation_center.h"

#include "game/characters/body/character_animator.h"
#include "game/characters/body/character_scelet.h"
#include "game/characters/mounts/body_trigger.h"
#include "game/characters/mounts/fake_hands_trigger.h"
#include "game/characters/mounts/gloves_trigger.h"
#include "game/characters/mounts/hand_trigger.h"

#include <algorithm>

namespace game {

namespace {

// Weights of an arm's animator layer.
constexpr float Lowered = 0, Reaching = 0.5f, Raised = 1;

// Any trigger may be null: not every skeleton has them all.
float ArmWeight(Ref<CharacterTriggerHand> hand, std::initializer_list<Ref<CharacterHoverTrigger>> others) {
    if (auto* item = hand ? dynamic_cast<ArmsUpMount*>(hand->GetMounted()) : nullptr)
        return item->IsFullyBusyHand() ? Lowered : Raised;
    auto hovered = [](Ref<CharacterHoverTrigger> trigger) { return trigger && trigger->HasTargets(); };
    return hovered(hand) || std::ranges::any_of(others, hovered) ? Reaching : Lowered;
}

} // namespace

FIELDS(CharacterTriggerAnimationCenter, InteractableObject, m_Enabled)

void CharacterTriggerAnimationCenter::Refresh() {
    if (!m_Enabled) return;
    Run<CharacterScelet>([this](CharacterScelet& s) {
        float left = ArmWeight(s.m_LeftTrigger, {s.m_BodyTrigger, s.m_LeftGlovesTrigger, s.m_LeftFakeHandsTrigger});
        float right = ArmWeight(s.m_RightTrigger, {s.m_BodyTrigger, s.m_RightGlovesTrigger, s.m_RightFakeHandsTrigger});
        if (s.m_BodyTrigger && s.m_BodyTrigger->GetMounted()) left = right = Lowered; // its own pose takes over
        Run<CharacterAnimator>([=](CharacterAnimator& animator) {
            animator.AddSecondAnimation("LeftArm", left);
            animator.AddSecondAnimation("RightArm", right);
        });
    });
}

void RobotHHTriggerAnimationCenter::Refresh() {
    if (!m_Enabled) return;
    Run<CharacterScelet>([this](CharacterScelet& s) {
        Ref<CharacterTriggerHand> hand = s.m_RightTrigger ? s.m_RightTrigger : s.m_LeftTrigger;
        if (!hand) return;
        float weight =
            ArmWeight(hand, {s.m_RightFakeHandsTrigger ? s.m_RightFakeHandsTrigger : s.m_LeftFakeHandsTrigger});
        Run<CharacterAnimator>([&](CharacterAnimator& animator) {
            animator.AddSecondAnimation(hand->IsRight() ? "RightArm" : "LeftArm", weight);
        });
    });
}

COMPONENTS(CharacterTriggerAnimationCenter, RobotHHTriggerAnimationCenter)

} // namespace game
