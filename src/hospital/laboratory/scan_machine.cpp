#include "hospital/laboratory/scan_machine.h"

#include "engine/basics/time.h"
#include "game/characters/body/character_flags.h"
#include "game/world/snap/snapper.h"
#include "library/core/motion/opti_two_state_animation.h"

namespace hospital {

FIELDS(ScanMachineScreen, InteractableObject, m_ResultScreen, m_GridScreen, m_MaskNegative, m_MaskPositive,
       m_HandsNegative, m_HandsPositive)
FIELDS(ScanMachineSH, SnapperHolder, m_Animator, m_ScreenController, m_Bot, m_ScanningSoundPlayer, m_StartSoundPlayer,
       m_EndSoundPlayer)

void ScanMachineScreen::ShowResultScreen(bool enable) {
    m_ResultScreen->SetActive(enable);
    m_GridScreen->SetActive(!enable);
}

void ScanMachineScreen::SetResultValues(bool masked, bool disinfected) {
    m_MaskPositive->SetActive(masked);
    m_MaskNegative->SetActive(!masked);
    m_HandsPositive->SetActive(disinfected);
    m_HandsNegative->SetActive(!disinfected);
}

bool ScanMachineScreen::Shows(bool masked, bool disinfected) const {
    return m_MaskPositive->ActiveSelf() == masked && m_HandsPositive->ActiveSelf() == disinfected;
}

void ScanMachineBot::SetWorking(bool working) {
    BotBase::SetWorking(working);
    if (!working) m_SleepTime = Time::Now();
}

// ---- ScanMachineSH

bool ScanMachineSH::HasCharacterMask(const Snapper& character) { return IsFlagOn<VirusSafeMaskProperty>(character); }

bool ScanMachineSH::HasCharacterDisinfectedHands(const Snapper& character) {
    return IsFlagOn<VirusSafeRightHandProperty>(character) || IsFlagOn<VirusSafeLeftHandProperty>(character);
}

void ScanMachineSH::Scan(bool scan) {
    m_ScanningSoundPlayer.Pause(!scan);
    m_Animator->Play(false, true);
    if (!scan) return;
    m_StartSoundPlayer.Play(&Host());
    m_Animator->Play(true, false);
}

void ScanMachineSH::SweepEnded(bool) {
    ShowResultScreen(true);
    m_ScanningSoundPlayer.Pause(true);
    m_EndSoundPlayer.Play(&Host());
}

void ScanMachineSH::ShowResultScreen(bool enable) {
    Snapper* character = enable ? GetAnySnappedSnapper() : nullptr;
    m_ScreenController->ShowResultScreen(character);
    if (!character) return m_Bot->SetEmo(ExpressionType::Neutral_Background, false);
    bool masked = HasCharacterMask(*character), disinfected = HasCharacterDisinfectedHands(*character);
    m_ScreenController->SetResultValues(masked, disinfected);
    m_Bot->SetEmo(masked && disinfected ? ExpressionType::Positive : ExpressionType::Negative, true);
}

// Scans again when the character has put on a mask or washed its hands where it stands.
void ScanMachineSH::PhysicsStep() {
    Snapper* character = m_ScreenController->IsResultShown() ? GetAnySnappedSnapper() : nullptr;
    if (!character) return;
    if (m_ScreenController->Shows(HasCharacterMask(*character), HasCharacterDisinfectedHands(*character))) return;
    ShowResultScreen(false);
    Scan(true);
}

void ScanMachineSH::ShowAtOnce() {
    m_Bot->SetWorking(true);
    Scan(false);
    ShowResultScreen(true);
}

void ScanMachineSH::Snap(Snapper& snapper) {
    SnapperHolder::Snap(snapper);
    m_Bot->SetEmo(ExpressionType::Neutral_Background, false);
}

void ScanMachineSH::SnapSilent(Snapper& snapper) {
    SnapperHolder::SnapSilent(snapper);
    m_Bot->SetWorking(true);
}

void ScanMachineSH::PlayEffects(Snapper& snapper) {
    SnapperHolder::PlayEffects(snapper);
    Scan(true);
}

void ScanMachineSH::Release(Snapper& snapper) {
    SnapperHolder::Release(snapper);
    m_Bot->SetWorking(true);
    ShowResultScreen(false);
    Scan(false);
}

void ScanMachineSH::PostLoad() {
    SnapperHolder::PostLoad();
    StartRoutine(ShowAfterLoad());
}

// Waits for the character's own PostLoad, which sets its mask flag.
Routine ScanMachineSH::ShowAfterLoad() {
    co_yield EndOfFrame;
    ShowAtOnce();
}

void ScanMachineSH::FirstFrameStep() {
    m_ScanningSoundPlayer.Play(&Host());
    m_Animator->SetAnimationEndMethod({this, &ScanMachineSH::SweepEnded});
    m_Started = true;
    ShowAtOnce();
}

void ScanMachineSH::EnableStep() {
    if (m_Started) ShowAtOnce();
}

COMPONENTS(ScanMachineSH, ScanMachineScreen, ScanMachineBot)

} // namespace hospital
