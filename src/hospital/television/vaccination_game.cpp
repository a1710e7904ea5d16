#include "hospital/television/vaccination_game.h"

#include "engine/basics/time.h"
#include "services/analytics/analytics.h"

namespace hospital {

namespace {

constexpr float SpeedPerHeal = 0.2f;
constexpr float RestSecondsPerSpeed = 2;
constexpr float LostStaySecondsPerSpeed = 0.5f;

} // namespace

FIELDS(VaccinationGameHole, AdvancedSceneBehaviour, m_Manager, m_SoundManager, m_Particles, m_Cooldown, m_Duration,
       m_Speed, m_Holder, m_Start, m_End)
FIELDS(VaccinationGamePlayer, LaneGamePlayer, m_Manager, m_MoveDuration)
FIELDS(VaccinationGameManager, LaneGame, m_Player, m_Pool, m_Holes, finishDelay, m_Speed, m_Paused)
FIELDS(MinigameVaccinationParticlePlayer, Component, particles)
OPERATIONS(MinigameVaccinationParticlePlayer, Component, OnPlayParticle, OnStopParticle)

// ---- VaccinationGameHole

void VaccinationGameHole::FrameStep() {
    switch (m_ActiveState) {
    case State::Idle:
        if (m_CooldownLeft > 0) m_CooldownLeft -= Time::Delta();
        break;
    case State::StartAnimation:
        if (MoveHolderTo(*m_End)) StayUp();
        break;
    case State::SuspendAnimation:
        m_DurationLeft -= Time::Delta();
        if (m_DurationLeft <= 0) BeginSinking();
        break;
    case State::EndAnimation:
        if (MoveHolderTo(*m_Start)) Empty();
    }
}

void VaccinationGameHole::Toast(VaccinationGameTarget& target) {
    m_CurrentToast = &target;
    SceneObject& character = target.GetCharacter().Host();
    character.SetActive(true);
    character.SetParent(m_Holder.Get(), Keep::Local);
    character.SetLocalPosition({});
    target.Toasting(true);
    m_Busy = true;
    m_SoundManager->Play(Medvale_Floor1_Sounds::TVGameCrash, true, false);
    m_ActiveState = State::StartAnimation;
}

void VaccinationGameHole::Heal() {
    m_Holder->SetLocalPosition(m_End->LocalPosition());
    m_CurrentToast->Heal();
    m_Manager->IncreaseSpeed();
    StayUp();
    m_Manager->OneCharacterHealed();
    m_SoundManager->Play(Medvale_Floor2_Sounds::VaccinationLoop, true, false);
}

void VaccinationGameHole::Reset() {
    m_ActiveState = State::Idle;
    m_Busy = false;
    m_CurrentToast = nullptr;
    m_Holder->SetLocalPosition(m_Start->LocalPosition());
    m_Particles->Stop();
    ApplyCooldown();
}

void VaccinationGameHole::ApplyCooldown() {
    m_CooldownLeft = Random::Game().Between(0.0f, m_Cooldown) + RestSecondsPerSpeed * m_Manager->GetSpeed();
}

bool VaccinationGameHole::MoveHolderTo(const SceneObject& mark) {
    Vector3 at = m_Holder->LocalPosition();
    bool arrived = Approach(at, mark.LocalPosition(), Time::Delta() * m_Manager->GetSpeed() * m_Speed);
    m_Holder->SetLocalPosition(at);
    return arrived;
}

void VaccinationGameHole::StayUp() {
    m_ActiveState = State::SuspendAnimation;
    m_DurationLeft = m_Duration - LostStaySecondsPerSpeed * m_Manager->GetSpeed();
}

void VaccinationGameHole::BeginSinking() {
    m_ActiveState = State::EndAnimation;
    ApplyCooldown();
    m_Busy = false;
}

void VaccinationGameHole::Empty() {
    m_CurrentToast->GetCharacter().Host().SetActive(false);
    m_CurrentToast->Toasting(false);
    m_CurrentToast = nullptr;
    m_ActiveState = State::Idle;
}

// ---- VaccinationGamePlayer

void VaccinationGamePlayer::TryAction() {
    if (m_Manager->IsHoleToasting(m_TargetPos)) m_Animation->Play();
}

void VaccinationGamePlayer::BeginMove() {
    m_SoundManager->Play(Medvale_Floor1_Sounds::TVGameShuffle, true, false);
    m_MoveStart = m_Visual->LocalPosition();
    m_MoveTime = 0;
}

bool VaccinationGamePlayer::Move(Vector3 finish) {
    m_MoveTime += Time::Delta();
    bool arrived = m_MoveTime >= m_MoveDuration;
    m_Visual->SetLocalPosition(arrived ? finish : Lerp(m_MoveStart, finish, m_MoveTime / m_MoveDuration));
    return arrived;
}

// ---- VaccinationGameManager

void VaccinationGameManager::PhysicsStep() {
    if (m_Paused) return;
    for (Ref<VaccinationGameHole> hole : m_Holes) {
        if (hole->IsBusy()) continue;
        if (VaccinationGameTarget* target = m_Pool->GetRandom()) hole->Toast(*target);
    }
}

void VaccinationGameManager::FrameStep() {
    if (m_FinishTimer.Advance(Time::UnscaledDelta())) WinScreen([player = m_Player] { player->EnableVisual(false); });
}

void VaccinationGameManager::ResetButton() {
    LaneGame::ResetButton();
    m_FinishTimer.Cancel();
    m_Speed = 1;
    m_Player->Reset();
    m_Pool->Reset();
    m_Pool->Fill();
    for (Ref<VaccinationGameHole> hole : m_Holes) hole->Reset();
}

void VaccinationGameManager::PlayButton(int position) {
    if (m_Player->IsBusy()) return;
    if (!m_Player->SetPosition(position)) m_Holes[static_cast<size_t>(position)]->ApplyCooldown();
}

bool VaccinationGameManager::IsHoleToasting(int hole) {
    VaccinationGameHole& bed = *m_Holes[static_cast<size_t>(hole)];
    if (!bed.CanHeal()) return false;
    bed.Heal();
    CheckWinCondition();
    return true;
}

void VaccinationGameManager::OneCharacterHealed() {
    if (m_Pool->HealedCount() == 1) Analytics::instance().LogEvent("C_Game_WhackEmAll_Started");
}

void VaccinationGameManager::IncreaseSpeed() { m_Speed += SpeedPerHeal; }

void VaccinationGameManager::CheckWinCondition() {
    if (m_Pool->HealedCount() < VaccinationGameTargetPool::RoundSize) return;
    Analytics::instance().LogEvent("C_Game_WhackEmAll_Won");
    m_FinishTimer.Start(finishDelay);
}

COMPONENTS(VaccinationGameHole, VaccinationGamePlayer, VaccinationGameManager, MinigameVaccinationParticlePlayer)

} // namespace hospital
