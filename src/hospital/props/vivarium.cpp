#include "hospital/props/vivarium.h"

#include "engine/basics/time.h"
#include "engine/drawing/sprite_renderer.h"
#include "engine/motion/clip_player.h"
#include "engine/motion/particles.h"
#include "engine/objects/component_class.h"
#include "library/core/motion/opti_two_state_animation.h"

namespace hospital {
namespace {

constexpr float RampSeconds = 0.5f;

} // namespace

FIELDS(VivariumInhabitantBase, InteractableObject, m_IdleAnimation, m_RunAwaySpeed, m_RunAwayDuration,
       m_ParticlesTransform, m_InteractionCooldown, m_InteractionSoundPlayer)
FIELDS(VivariumInhabitantWithAnimation, VivariumInhabitantBase, m_InteractionAnimation)
FIELDS(VivariumInhabitantTwoStates, VivariumInhabitantBase, m_Animator, m_On)
FIELDS(Chameleon, VivariumInhabitantWithAnimation, m_SpriteRenderers, m_ColorDuration, m_Colors, m_CurrentColorIndex)

void VivariumInhabitantBase::FirstFrameStep() {
    if (m_IdleAnimation) m_IdleAnimationSpeed = m_IdleAnimation->State()->m_Speed;
}

void VivariumInhabitantBase::ActionDown(Vector3 mousePosition, int index) {
    InteractableObject::ActionDown(mousePosition, index);
    if (Time::Now() - m_CooldownTime <= m_InteractionCooldown) return;
    m_CooldownTime = Time::Now();
    DoInteraction();
}

void VivariumInhabitantBase::DoInteraction() {
    if (m_IdleAnimation && m_RunAwaySpeed != m_IdleAnimationSpeed) RunAwayOnInteraction();
    m_InteractionSoundPlayer.Play(&Host());
    if (m_ParticlesTransform)
        m_ParticlesTransform->ForEach<Particles>(In::ActiveBelow, [](Particles& particles) { particles.Play(); });
}

void VivariumInhabitantBase::RunAwayOnInteraction() {
    StopRoutines();
    StartRoutine(RunAway());
}

void VivariumInhabitantBase::SetIdleSpeed(float speed) {
    if (m_IdleAnimation) m_IdleAnimation->State()->m_Speed = speed;
}

Routine VivariumInhabitantBase::RunAway() {
    co_yield RampIdleSpeed(m_IdleAnimationSpeed, m_RunAwaySpeed);
    co_yield Seconds(m_RunAwayDuration);
    co_yield RampIdleSpeed(m_RunAwaySpeed, m_IdleAnimationSpeed);
}

Routine VivariumInhabitantBase::RampIdleSpeed(float from, float to) {
    for (float time = Time::Delta(); time < RampSeconds; time += Time::Delta()) {
        SetIdleSpeed(Lerp(from, to, time / RampSeconds));
        co_yield NextFrame;
    }
    SetIdleSpeed(to);
}

void VivariumInhabitantWithAnimation::DoInteraction() {
    VivariumInhabitantBase::DoInteraction();
    m_InteractionAnimation->Rewind();
    m_InteractionAnimation->Play();
}

void VivariumInhabitantTwoStates::DoInteraction() {
    VivariumInhabitantBase::DoInteraction();
    m_On = !m_On;
    m_Animator->Play(m_On, false);
}

void Chameleon::DisableStep() {
    VivariumInhabitantWithAnimation::DisableStep();
    StopRoutines();
    ApplyColor(GetColorFromIndex(m_CurrentColorIndex));
}

void Chameleon::DoInteraction() {
    VivariumInhabitantWithAnimation::DoInteraction();
    if (!m_Colors.empty()) StartRoutine(TweenColor());
}

bool Chameleon::ApplyState(const StateMicroSaveData& data) {
    auto* state = dynamic_cast<const IntMicroSaveData*>(&data);
    if (!state) return false;
    m_CurrentColorIndex = std::clamp(state->ValueI, 0, std::max(static_cast<int>(m_Colors.size()) - 1, 0));
    ApplyColor(GetColorFromIndex(m_CurrentColorIndex));
    return true;
}

void Chameleon::ApplyColor(Color color) {
    for (Ref<SpriteRenderer> sprite : m_SpriteRenderers)
        if (sprite) sprite->m_Color = color;
}

Color Chameleon::GetColorFromIndex(int colorIndex) const {
    if (m_Colors.empty()) return {1, 1, 1, 1};
    return m_Colors[static_cast<size_t>(std::clamp(colorIndex, 0, static_cast<int>(m_Colors.size()) - 1))];
}

Routine Chameleon::TweenColor() {
    Color from = GetColorFromIndex(m_CurrentColorIndex);
    m_CurrentColorIndex = (m_CurrentColorIndex + 1) % static_cast<int>(m_Colors.size());
    Color to = GetColorFromIndex(m_CurrentColorIndex);
    for (float time = Time::Delta(); time < m_ColorDuration; time += Time::Delta()) {
        ApplyColor(Lerp(from, to, time / m_ColorDuration));
        co_yield NextFrame;
    }
    ApplyColor(to);
}

COMPONENTS(VivariumInhabitantBase, VivariumInhabitantWithAnimation, VivariumInhabitantTwoStates, Chameleon)

} // namespace hospital
