#pragma once

#include "game/abilities/holders/simple_holders.h"
#include "hospital/television/countdown.h"
#include "hospital/television/tv_disc.h"
#include "library/core/motion/opti_moment_factor_animation.h"
#include "library/core/motion/opti_two_state_animation.h"
#include "services/sound/audio_player.h"

namespace hospital {

class TVButtonBase;
class TVGameBase;
class TVGameSplash;
class TVInputManager;

// The television: a holder for one disc. Inserting a disc plays the slot's animation, then the splash, then the game.
class TVMachine final : public ExchangeableSnapperHolder {
public:
    void FirstFrameStep() override;
    void FrameStep() override;
    void PostLoad() override;
    // Ejects the disc that is inside, so the spot is always free.
    int GetFreeSpotIndex(Snapper* snapper) override;
    void PlayEffects(Snapper& snapper) override;
    void Release(Snapper& snapper) override;
    void SnapSilent(Snapper& snapper) override;
    bool SetPlacementOnSnap(Snapper& snapper, SceneObject& spot, bool effect) override;

    // Starts the splash.
    void Preload();
    // Starts the game of the disc inside.
    void Boot();
    // Shuts down the splash or the game.
    void Eject();
    // Shows the hint that asks for a disc, unless one is inside.
    void PlayInsertDiskTutorial();
    void Fields(FieldList&) override;

private:
    void ShowFace(bool shown);

    Ref<SceneObject> _machineFace, _diskTutorial;
    Ref<OptiTwoStateAnimation> m_DiscAnimator; // false: empty; true: inserted
    Ref<TVInputManager> m_InputManager;
    Ref<TVGameSplash> m_SplashScreen;
    AudioPlayer m_BootSoundPlayer, m_ShutdownSoundPlayer, m_LoadingSoundPlayer;
    Countdown tutorialDisposable;
};

// Plays the boot animation, then calls TVMachine::Boot.
class TVGameSplash final : public AdvancedSceneBehaviour {
public:
    void Play() { m_ActiveState = 0; }
    void Stop();
    void FrameStep() override;
    void Fields(FieldList&) override;

private:
    Ref<TVMachine> m_Machine;
    Ref<OptiMomentFactorAnimation> m_Animator;
    float m_Duration = 2;               // seconds
    std::optional<float> m_ActiveState; // seconds played, while it runs
};

// Activates one game at a time, and connects the television's own two buttons.
class TVInputManager final : public InteractableObject {
public:
    void CreationStep() override;
    // Starts a new round of that game. Logs an error and returns false if m_Games lacks it.
    bool SetGame(TVGameType type);
    void ResetButton();
    void Stop();
    TVGameBase* GetGame() const; // null while none runs
    // A player in a hurry slides off the buttons.
    bool KeepsFinger() const override { return GetGame() != nullptr; }
    void Fields(FieldList&) override;

private:
    Ref<TVButtonBase> resetButton, defaultButton;
    Refs<TVGameBase> m_Games; // by TVGameType; their objects start inactive
    Ref<TVMachine> m_Machine;
    Ref<TVGameBase> m_Game;
};

} // namespace hospital
