#include "hospital/laboratory/temperature_machine.h"

#include "engine/basics/time.h"
#include "engine/drawing/sprite_renderer.h"
#include "game/characters/body/character_flags.h"
#include "game/world/snap/snapper.h"
#include "library/core/motion/opti_moment_factor_animation.h"

namespace hospital {

namespace {
constexpr float WaitSeconds = 1;
constexpr float FullRiseSeconds = 5, ShortestFillSeconds = 0.02f;
} // namespace

FIELDS(TemperatureMachineThermometer, BotBase, m_Animation, _capillaryTube, _sickColor, _healthyColor,
       m_RisingSoundPlayer, m_TargetTemp, m_Filling)
FIELDS(TemperatureMachineSnapperHolder, SnapperHolderCharacter, m_Thermometer)

// ---- TemperatureMachineThermometer

void TemperatureMachineThermometer::StartFill(float target) {
    m_TargetTemp = target;
    m_Filling = true;
    SetEmo(ExpressionType::Null, false);
    StopRoutines();
    m_RisingSoundPlayer.Stop();
    StartRoutine(Fill());
}

Routine TemperatureMachineThermometer::Fill() {
    co_yield Seconds(WaitSeconds);
    float from = m_Animation->GetF();
    float duration = std::abs(from - m_TargetTemp) * FullRiseSeconds + ShortestFillSeconds;
    if (m_TargetTemp > from) m_RisingSoundPlayer.Play(&Host());
    for (float elapsed = 0; elapsed < duration;) {
        elapsed += Time::Delta();
        SetFill(elapsed < duration ? Lerp(from, m_TargetTemp, elapsed / duration) : m_TargetTemp);
        co_yield NextFrame;
    }
    m_RisingSoundPlayer.Stop();
    if (m_TargetTemp > 0) SetEmo(m_TargetTemp > Normal ? ExpressionType::Negative : ExpressionType::Positive, true);
    m_Filling = false;
}

void TemperatureMachineThermometer::SetFill(float level) {
    m_Animation->SetF(level);
    SetColor(level > Normal);
}

void TemperatureMachineThermometer::SetColor(bool sick) { _capillaryTube->m_Color = sick ? _sickColor : _healthyColor; }

// Deactivation has stopped the routine.
void TemperatureMachineThermometer::EnableStep() {
    if (std::exchange(m_Filling, false)) SetFill(m_TargetTemp);
}

// ---- TemperatureMachineSnapperHolder

float TemperatureMachineSnapperHolder::GetSickValue(const Snapper& character) {
    return IsFlagOn<InfectedOrangeProperty>(character) ? TemperatureMachineThermometer::Fever
                                                       : TemperatureMachineThermometer::Normal;
}

void TemperatureMachineSnapperHolder::SnapSilent(Snapper& snapper) {
    SnapperHolderCharacter::SnapSilent(snapper);
    m_Thermometer->SetWorking(true);
    m_Thermometer->StartFill(GetSickValue(snapper));
}

void TemperatureMachineSnapperHolder::Release(Snapper& snapper) {
    SnapperHolderCharacter::Release(snapper);
    m_Thermometer->SetWorking(false);
    m_Thermometer->StartFill(0);
}

// Measures again when the character has been cured, or has caught the illness, where it stands.
void TemperatureMachineSnapperHolder::PhysicsStep() {
    Snapper* patient = GetAnySnappedSnapper();
    if (!patient || patient->GetSnapperHolder() != this) return; // a released one may still be on its spot
    if (float level = GetSickValue(*patient); level != m_Thermometer->GetTarget()) m_Thermometer->StartFill(level);
}

COMPONENTS(TemperatureMachineThermometer, TemperatureMachineSnapperHolder)

} // namespace hospital
