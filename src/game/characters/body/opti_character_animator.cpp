#include "game/characters/body/opti_character_animator.h"

#include "engine/maths/random.h"
#include "engine/motion/animator.h"
#include "game/characters/body/character_animator.h"

namespace game {

namespace {
constexpr int32_t FastForwardFrames = 10;
constexpr float SlowestFastForward = 30, FastestFastForward = 60; // times the normal speed
constexpr int32_t RunOutFrames = 40;
} // namespace

FIELDS(OptiCharacterAnimator, InteractableObject, m_CAnimator, m_Animator)
OPERATIONS(OptiCharacterAnimator, InteractableObject, EnableByVusuality, EnableBySelector)
FIELDS(OptiCharacterAnimationPass, Component, m_Animator)

void OptiCharacterAnimator::EnableByVusuality(bool e) {
    m_EnabledByVisual = e;
    Refresh();
}

void OptiCharacterAnimator::EnableBySelector(bool e) {
    m_EnabledBySelector = e;
    if (!e) m_Precount = RunOutFrames;
    Refresh();
}

bool OptiCharacterAnimator::IsFastForwarding(const Component& part) {
    auto* owner = part.Get<OptiCharacterAnimator>(In::Above);
    return owner && owner->m_FastForwarding;
}

void OptiCharacterAnimator::PostLoad() {
    m_Precount = FastForwardFrames;
    m_Settled = false;
    Refresh();
}

void OptiCharacterAnimator::FirstFrameStep() {
    m_EnabledByEnaDis = true;
    PostLoad();
}

// A load hides most floors before their characters have settled; they would be seen sitting down when theirs is shown.
void OptiCharacterAnimator::EnableStep() {
    m_EnabledByEnaDis = true;
    if (!m_Settled) PostLoad();
}

void OptiCharacterAnimator::DisableStep() {
    m_EnabledByEnaDis = false;
    m_Precount = 0;
    Refresh();
}

void OptiCharacterAnimator::Refresh() {
    if (!m_Animator || !m_CAnimator) return;
    bool runs = m_EnabledByEnaDis && (m_Precount > 0 || (m_EnabledByVisual && m_EnabledBySelector));
    m_Animator->SetEnabled(runs);
    if (runs) m_CAnimator->SetEnabled(true);

    m_FastForwarding = runs && m_Precount > 0 && m_EnabledBySelector;
    float speed = m_FastForwarding ? Random::Game().Between(SlowestFastForward, FastestFastForward) : 1;
    m_CAnimator->SetSpeed(runs ? speed : 0);
    if (m_Precount > 0 && Host().Active()) {
        StopRoutines();
        StartRoutine(CountDown());
    }
}

Routine OptiCharacterAnimator::CountDown() {
    while (m_Precount > 0) {
        m_Precount--;
        co_yield NextFrame;
    }
    m_Settled = true;
    Refresh();
}

void OptiCharacterAnimationPass::Report(bool visible) {
    if (m_Animator) m_Animator->EnableByVusuality(visible);
}

COMPONENTS(OptiCharacterAnimator, OptiCharacterAnimationPass)

} // namespace game
