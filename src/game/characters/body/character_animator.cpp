#include "game/characters/body/character_animator.h"

#include "engine/basics/time.h"
#include "engine/motion/animator.h"
#include "library/core/random_picks.h"

namespace game {

namespace {
constexpr float PoseBlendSpeed = 5; // weight per second
constexpr float ArmBlendSpeed = 2;
constexpr float SkippedSeconds = 5;
constexpr AnimatorName IdleIndex = "IdleIndex";
constexpr AnimatorName DragPowerHorizontal = "DragPowerHorizontal", DragPowerVertical = "DragPowerVertical";
} // namespace

FIELDS(CharacterAnimatorBase, InteractableObject, m_Animator, m_Speed)
OPERATIONS(CharacterAnimatorBase, InteractableObject, RandUpdate, SetSpeed, SetTriggerParam)
FIELDS(CharacterAnimator, CharacterAnimatorBase, m_ValidIdles)

void CharacterAnimatorBase::SetLayerWeight(CharacterAnimatorLayer layer, float weight, float speed) {
    if (layer == CharacterAnimatorLayer::Idle) return;
    if (auto running = m_Layers.extract(layer)) running.mapped().m_Routine.Stop();
    if (speed == Instantly || !ActiveAndEnabled()) return m_Animator->SetLayerWeight(static_cast<int>(layer), weight);
    if (m_Animator->LayerWeight(static_cast<int>(layer)) == weight) return;
    m_Layers[layer] = {StartRoutine(Blend(layer, weight, speed)), weight};
}

Routine CharacterAnimatorBase::Blend(CharacterAnimatorLayer layer, float target, float speed) {
    float weight = m_Animator->LayerWeight(static_cast<int>(layer));
    while (weight != target) {
        weight = MoveTowards(weight, target, Time::Delta() * speed);
        m_Animator->SetLayerWeight(static_cast<int>(layer), weight);
        co_yield NextFrame;
    }
    m_Layers.erase(layer);
}

// Hiding the floor stops the routines, which would leave an arm half raised for good.
void CharacterAnimatorBase::DisableStep() {
    for (auto& [layer, blend] : std::exchange(m_Layers, {})) {
        blend.m_Routine.Stop();
        if (m_Animator) m_Animator->SetLayerWeight(static_cast<int>(layer), blend.m_Target);
    }
}

void CharacterAnimatorBase::SetSpeed(float s) {
    m_Speed = s;
    if (m_Animator) m_Animator->m_Speed = s;
}

void CharacterAnimatorBase::SetDragPower(Vector2 p) {
    m_Animator->SetFloat(DragPowerHorizontal, p.x);
    m_Animator->SetFloat(DragPowerVertical, p.y);
}

void CharacterAnimatorBase::SetFloatParam(const std::string& param, float value) { m_Animator->SetFloat(param, value); }
void CharacterAnimatorBase::SetBoolParam(const std::string& param, bool value) { m_Animator->SetBool(param, value); }
void CharacterAnimatorBase::SetTriggerParam(const std::string& param) { m_Animator->SetTrigger(param); }
void CharacterAnimatorBase::RandUpdate() { m_Animator->Update(SkippedSeconds); }

void CharacterAnimator::FirstFrameStep() {
    if (m_ValidIdles.empty()) return;
    m_IdleAnimationNumber = RandomItem(m_ValidIdles);
    m_Animator->SetInt(IdleIndex, m_IdleAnimationNumber);
}

void CharacterAnimator::SetMainAnimation(const std::string& animation) {
    if (animation.empty() || !ActiveAndEnabled()) return;
    if (!m_LastBaseAnimation.empty()) SetBoolParam(std::exchange(m_LastBaseAnimation, {}), false);

    bool dragging = animation == "Dragging";
    if (!dragging) SetLayerWeight(CharacterAnimatorLayer::Base, 1, PoseBlendSpeed);
    SetLayerWeight(CharacterAnimatorLayer::Dragging, dragging ? 1 : 0, PoseBlendSpeed);
    if (animation == "Idle") {
        m_Animator->SetInt(IdleIndex, m_IdleAnimationNumber);
    } else if (!dragging) {
        SetBoolParam(animation, true);
        m_LastBaseAnimation = animation;
    }
    RefreshArmsAnimation();
}

void CharacterAnimator::AddSecondAnimation(const std::string& animation, float weight) {
    m_SecondAnimations[animation] = weight;
    RefreshArmsAnimation();
}

void CharacterAnimator::RemoveSecondAnimation(const std::string& animation) {
    m_SecondAnimations.erase(animation);
    RefreshArmsAnimation();
}

void CharacterAnimator::RefreshArmsAnimation() {
    SetLayerWeight(CharacterAnimatorLayer::LeftArm, RequestedWeight("Left"), ArmBlendSpeed);
    SetLayerWeight(CharacterAnimatorLayer::RightArm, RequestedWeight("Right"), ArmBlendSpeed);
}

float CharacterAnimator::RequestedWeight(std::string_view side) const {
    float largest = 0;
    for (const auto& [name, weight] : m_SecondAnimations)
        if (name.find(side) != std::string::npos) largest = std::max(largest, weight);
    return largest;
}

COMPONENTS(CharacterAnimatorBase, CharacterAnimator)

} // namespace game
