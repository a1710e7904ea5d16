#include "hospital/television/tv_game.h"

#include "engine/basics/time.h"

namespace hospital {

FIELDS(TVGameSoundManager, AdvancedSceneBehaviour, m_Music, m_VictoryLoop)
FIELDS(TVGameWinScreen, InteractableObject, m_GameBase, m_WinScreen, m_WinScreenDuration, m_SoundManager, m_Delay)
FIELDS(TVGameBase, InteractableObject, m_WinScreen, m_SoundManager)

// ---- TVGameSoundManager

void TVGameSoundManager::CreationStep() {
    m_Music.Play(&Host());
    m_VictoryLoop.Play(&Host());
    EnableMusic(m_MusicOn);
    EnableVictoryLoop(false);
}

void TVGameSoundManager::Play(const SoundType& sound, bool stoppable, bool stopPrevious) {
    if (stopPrevious) StopSound();
    if (!SoundManager::Instance) return;
    auto element = SoundManager::Instance->CreateAudioElement(sound.m_SoundEnum, &Host());
    if (stoppable) m_AudioElement = std::move(element);
}

void TVGameSoundManager::StopSound() {
    if (auto element = std::exchange(m_AudioElement, nullptr)) element->Stop();
}

void TVGameSoundManager::EnableMusic(bool on) {
    m_MusicOn = on;
    m_Music.Pause(!on);
}

void TVGameSoundManager::EnableVictoryLoop(bool on) { m_VictoryLoop.Pause(!on); }

// ---- TVGameWinScreen

void TVGameWinScreen::Activate(bool on, Action<> winDelegate) {
    m_On = on;
    StopRoutines();
    m_WinDelegate = std::move(winDelegate);
    m_TimeLeft = on ? m_WinScreenDuration + m_Delay : 0;
    if (on) {
        StartRoutine(WinScreenStart(m_Delay));
    } else {
        m_WinScreen->SetActive(false);
        m_SoundManager->EnableVictoryLoop(false);
    }
}

Routine TVGameWinScreen::WinScreenStart(float delay) {
    co_yield Seconds(delay);
    OnWinScreenStart();
    m_SoundManager->Play(Medvale_Floor1_Sounds::TVGameSuccess, true, true);
}

void TVGameWinScreen::OnWinScreenStart() {
    if (Action<> once = std::exchange(m_WinDelegate, nullptr)) once();
    m_WinScreen->SetActive(true);
    m_SoundManager->EnableVictoryLoop(true);
}

// Deactivation has stopped WinScreenStart if it was still waiting.
void TVGameWinScreen::EnableStep() {
    if (!m_On || m_WinScreen->ActiveSelf()) return;
    OnWinScreenStart();
    m_TimeLeft = m_WinScreenDuration;
}

void TVGameWinScreen::PhysicsStep() {
    if (!m_On) return;
    m_TimeLeft -= Time::PhysicsDelta;
    if (m_TimeLeft < 0) m_GameBase->ResetButton();
}

// ---- TVGameBase

void TVGameBase::ResetButton() {
    m_WinScreen->Activate(false, nullptr);
    m_SoundManager->EnableMusic(true);
}

void TVGameBase::WinScreen(Action<> winDelegate) {
    m_WinScreen->Activate(true, [winDelegate, sounds = m_SoundManager] {
        if (winDelegate) winDelegate();
        sounds->EnableMusic(false);
    });
}

COMPONENTS(TVGameSoundManager, TVGameWinScreen)

} // namespace hospital
