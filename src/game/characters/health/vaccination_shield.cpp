#include "game/characters/health/vaccination_shield.h"

#include "engine/basics/time.h"
#include "engine/drawing/renderer.h"
#include "engine/motion/clip_player.h"
#include "game/characters/face/character_eyes.h"
#include "game/characters/health/character_virus_infection_manager.h"

namespace game {

FIELDS(VirusVaccinationShield, InteractableObject, m_Manager, m_Type, m_Visual, m_ShieldRenderers, m_Fills, m_Animation,
       m_ExpirationTime, m_BlinkThreshold, m_PulseInterval, m_SparklesSoundPlayer, m_DeflectSoundPlayer)
FIELDS(ShieldPositionUpdater, Component, _characterEyes)

void VirusVaccinationShield::Begin(float delay) {
    m_PulseFadeIn = false;
    m_PulseCountdown = m_ExpirationTime - m_BlinkThreshold;
    m_TimeLeft = m_ExpirationTime;
    SetShieldMaterialAlpha(1);
    StopRoutines();
    StartRoutine(Show(delay));
}

Routine VirusVaccinationShield::Show(float delay) {
    if (m_Animation) m_Animation->SetEnabled(true);
    co_yield Seconds(delay);
    m_Manager->ShieldCheck();
    m_SparklesSoundPlayer.Play(&Host());
    m_Visual->SetActive(true);
    if (m_Animation) m_Animation->Play();
}

void VirusVaccinationShield::Expire() {
    StopRoutines(); // or a bubble that is still due would appear, and stay
    m_TimeLeft = 0;
    m_Visual->SetActive(false);
    m_Manager->ToggleProtection(m_Type, false);
}

void VirusVaccinationShield::EnableStep() {
    if (IsRunning()) { // deactivation may have stopped Show
        m_Visual->SetActive(true);
        m_Manager->ShieldCheck();
    }
    if (!m_Animation || !m_Animation->Enabled()) return;
    m_Animation->Stop();
    m_Animation->Sample();
    m_Animation->SetEnabled(false);
}

void VirusVaccinationShield::PhysicsStep() {
    if (!IsRunning()) return;
    m_TimeLeft -= Time::PhysicsDelta;
    Pulse();
    if (IsRunning())
        ShowTimeLeft();
    else
        Expire();
}

void VirusVaccinationShield::Pulse() {
    m_PulseCountdown -= Time::PhysicsDelta;
    if (m_PulseCountdown >= m_PulseInterval) return;
    if (m_PulseCountdown < 0) {
        m_PulseCountdown = m_PulseInterval;
        m_PulseFadeIn = !m_PulseFadeIn;
    }
    float left = m_PulseCountdown / m_PulseInterval;
    SetShieldMaterialAlpha(m_PulseFadeIn ? 1 - left : left);
}

void VirusVaccinationShield::ShowTimeLeft() {
    int32_t index = ToInt(std::floor(m_TimeLeft / m_ExpirationTime * static_cast<float>(m_Fills.size())));
    if (std::exchange(m_CurrFillIndex, index) == index) return;
    for (size_t i = 0; i < m_Fills.size(); i++) m_Fills[i]->SetActive(std::cmp_equal(i, index));
}

void VirusVaccinationShield::SetShieldMaterialAlpha(float f) {
    for (Ref<Renderer> renderer : m_ShieldRenderers) renderer->m_Color.a = f;
}

StatePtr VirusVaccinationShield::GetState() {
    return IsRunning() ? std::make_shared<FloatMicroSaveData>(m_TimeLeft) : nullptr;
}

bool VirusVaccinationShield::ApplyState(const StateMicroSaveData& data) {
    auto* state = dynamic_cast<const FloatMicroSaveData*>(&data);
    if (!state) return false;
    m_TimeLeft = state->ValueF;
    return true;
}

void VirusVaccinationShield::PostLoad() {
    if (IsRunning()) {
        m_Visual->SetActive(true);
        m_PulseCountdown = m_TimeLeft - m_BlinkThreshold;
    } else if (HasAny(m_Manager->GetProtectionMask(), m_Type)) {
        m_Manager->ToggleProtection(m_Type, false); // nothing else would ever end it
    }
}

void ShieldPositionUpdater::CreationStep() { Host().SetParent(_characterEyes->GetEyes().Parent()); }

COMPONENTS(VirusVaccinationShield, ShieldPositionUpdater)

} // namespace game
