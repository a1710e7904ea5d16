#include "game/intro/intro.h"

#include "game/sounds/sound_lists.h"
#include "game/states/intro_state.h"
#include "services/states/state_manager.h"

namespace game {

FIELDS(Intro, AdvancedSceneBehaviour, m_PlayButton, _musicPlayer, _ambiencePlayer)

Intro::Intro()
    : m_ButtonSoundPlayer(PickSounds::Plastic) {
    m_ButtonSoundPlayer.m_Gui = true;
}

void Intro::CreationStep() {
    InstanceSceneBehaviour::CreationStep();
    _musicPlayer.Play(&Host());
    _ambiencePlayer.Play(&Host());
    SetAudio(false, false);
    if (m_PlayButton) m_PlayButton->m_Clicked += Action<>(this, &Intro::OnPlay);
}

void Intro::SetAudio(bool musicOn, bool ambienceOn) {
    _musicPlayer.Pause(!musicOn);
    _ambiencePlayer.Pause(!ambienceOn);
}

static std::shared_ptr<IntroState> CurrentIntro() {
    auto state = StateManager::Instance->GetState();
    return state ? std::dynamic_pointer_cast<IntroState>(*state) : nullptr;
}

static Routine PlayWhenReady() {
    co_yield Until([] { return CurrentIntro() != nullptr; });
    if (auto state = CurrentIntro()) state->OnPlay();
}

// Pressed while the intro is still on its way, it plays as soon as that is there.
void Intro::OnPlay() {
    m_ButtonSoundPlayer.Play(&Host());
    if (auto state = CurrentIntro())
        state->OnPlay();
    else if (!m_Waiting.Running())
        m_Waiting = StartRoutine(PlayWhenReady());
}

} // namespace game
