#include "hospital/television/tv_machine.h"

#include "engine/basics/time.h"
#include "game/world/snap/snapper.h"
#include "hospital/television/tv_buttons.h"
#include "hospital/television/tv_game.h"
#include "library/core/log.h"

namespace hospital {

namespace {

constexpr float TutorialSeconds = 2;
constexpr float InsertedAt = 0.999f; // of the slot's animation

} // namespace

FIELDS(TVMachine, ExchangeableSnapperHolder, _machineFace, _diskTutorial, m_DiscAnimator, m_InputManager,
       m_SplashScreen, m_BootSoundPlayer, m_ShutdownSoundPlayer, m_LoadingSoundPlayer)
FIELDS(TVGameSplash, AdvancedSceneBehaviour, m_Machine, m_Animator, m_Duration)
FIELDS(TVInputManager, InteractableObject, resetButton, defaultButton, m_Games, m_Machine)

// ---- TVMachine

void TVMachine::FirstFrameStep() {
    ShowFace(!m_InputManager->GetGame()); // a loaded world's game runs already
    m_LoadingSoundPlayer.Play(&Host());
    m_LoadingSoundPlayer.Pause(true);
    m_DiscAnimator->AddEvent({{this, &TVMachine::Preload}, true, InsertedAt});
}

void TVMachine::FrameStep() {
    if (tutorialDisposable.Advance(Time::Delta())) ShowFace(true);
}

void TVMachine::PostLoad() {
    ExchangeableSnapperHolder::PostLoad();
    bool hasDisc = GetAnySnappedSnapper() != nullptr;
    m_DiscAnimator->Play(hasDisc, true);
    if (hasDisc) Boot();
}

int TVMachine::GetFreeSpotIndex(Snapper*) {
    if (Snapper* inside = GetAnySnappedSnapper()) ForcedRelease(*inside);
    return 0;
}

bool TVMachine::SetPlacementOnSnap(Snapper& snapper, SceneObject& spot, bool effect) {
    constexpr bool delayedZet = true; // the disc glides in front of the set
    snapper.TakeSeat(*this, {spot, snapper.GetPositionOffset(*this), snapper.GetRotationOffset(*this), delayedZet},
                     effect);
    return true;
}

void TVMachine::SnapSilent(Snapper& snapper) {
    ExchangeableSnapperHolder::SnapSilent(snapper);
    ShowFace(false);
    snapper.Run<TVDisc>([](TVDisc& disc) { disc.SetFoldered(false); });
}

void TVMachine::PlayEffects(Snapper& snapper) {
    ExchangeableSnapperHolder::PlayEffects(snapper);
    m_DiscAnimator->PlayFromStart();
}

void TVMachine::Release(Snapper& snapper) {
    ExchangeableSnapperHolder::Release(snapper);
    snapper.Run<TVDisc>([](TVDisc& disc) { disc.SetFoldered(true); });
    Eject();
}

void TVMachine::Preload() {
    m_SplashScreen->Play();
    m_BootSoundPlayer.Play(&Host());
    m_LoadingSoundPlayer.Pause(false);
}

void TVMachine::Boot() {
    Snapper* inside = GetAnySnappedSnapper();
    TVDisc* disc = inside ? inside->Get<TVDisc>() : nullptr;
    ShowFace(!disc || !m_InputManager->SetGame(disc->GetGameType()));
    m_LoadingSoundPlayer.Pause(true);
}

void TVMachine::Eject() {
    m_InputManager->Stop();
    m_SplashScreen->Stop();
    m_DiscAnimator->Play(false, true);
    m_ShutdownSoundPlayer.Play(&Host());
    m_LoadingSoundPlayer.Pause(true);
    ShowFace(true);
}

void TVMachine::PlayInsertDiskTutorial() {
    if (tutorialDisposable.IsRunning() || GetAnySnappedSnapper()) return;
    ShowFace(false);
    _diskTutorial->SetActive(true);
    tutorialDisposable.Start(TutorialSeconds);
}

// Either way, the hint ends.
void TVMachine::ShowFace(bool shown) {
    tutorialDisposable.Cancel();
    _diskTutorial->SetActive(false);
    _machineFace->SetActive(shown);
}

// ---- TVGameSplash

void TVGameSplash::Stop() {
    m_ActiveState.reset();
    m_Animator->SetF(0);
}

void TVGameSplash::FrameStep() {
    if (!m_ActiveState) return;
    if (*m_ActiveState < m_Duration) {
        *m_ActiveState += Time::Delta();
        m_Animator->SetF(Clamp01(*m_ActiveState / m_Duration));
    } else {
        Stop();
        m_Machine->Boot();
    }
}

// ---- TVInputManager

void TVInputManager::CreationStep() {
    defaultButton->OnPress += {m_Machine.Get(), &TVMachine::PlayInsertDiskTutorial};
    resetButton->OnPress += {this, &TVInputManager::ResetButton};
}

bool TVInputManager::SetGame(TVGameType type) {
    auto index = static_cast<size_t>(type);
    if (index >= m_Games.size() || !m_Games[index]) {
        Log::Error("The television has no game " + FormatEnumName(type));
        return false;
    }
    defaultButton->Host().SetActive(false);
    m_Game = m_Games[index];
    m_Game->Host().SetActive(true);
    m_Game->Boot();
    return true;
}

void TVInputManager::ResetButton() {
    if (m_Game) m_Game->ResetButton();
}

void TVInputManager::Stop() {
    defaultButton->Host().SetActive(true);
    if (m_Game) m_Game->Host().SetActive(false);
    m_Game = nullptr;
}

TVGameBase* TVInputManager::GetGame() const { return m_Game.Get(); }

COMPONENTS(TVMachine, TVGameSplash, TVInputManager)

} // namespace hospital
