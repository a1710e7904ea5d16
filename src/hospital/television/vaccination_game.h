#pragma once

#include "engine/motion/particles.h"
#include "hospital/television/lane_game.h"
#include "hospital/television/vaccination_targets.h"

namespace hospital {

class VaccinationGameManager;

// A bed from which one patient at a time rises, stays up for a while, and sinks again. "Toasting" means being up.
class VaccinationGameHole final : public AdvancedSceneBehaviour {
public:
    void FrameStep() override;
    void Toast(VaccinationGameTarget& target);
    // Heals the patient, who then stays up for a full stay time. Requires CanHeal().
    void Heal();
    void Reset();
    // Starts a new random rest time, during which no patient rises here.
    void ApplyCooldown();
    bool IsBusy() const { return m_CooldownLeft > 0 || m_Busy; }
    bool IsToasting() const { return m_Busy; }
    bool CanHeal() const { return m_Busy && !m_CurrentToast->IsHealed(); }
    void Fields(FieldList&) override;

private:
    enum class State { Idle, StartAnimation, SuspendAnimation, EndAnimation };

    bool MoveHolderTo(const SceneObject& mark);
    void StayUp();
    void BeginSinking();
    void Empty();

    Ref<VaccinationGameManager> m_Manager;
    Ref<TVGameSoundManager> m_SoundManager;
    Ref<Particles> m_Particles; // stopped by Reset
    float m_Cooldown = 3;       // seconds: the most that chance adds to the rest time
    float m_Duration = 2;       // seconds up, before the game's speed shortens it
    float m_Speed = 2;          // units a second at game speed 1
    Ref<SceneObject> m_Holder;
    Ref<SceneObject> m_Start, m_End; // the holder's down and up positions
    State m_ActiveState = State::Idle;
    bool m_Busy = false; // from Toast until the patient begins to sink
    Ref<VaccinationGameTarget> m_CurrentToast;
    float m_CooldownLeft = 0, m_DurationLeft = 0;
};

// The healer. Each move takes the same time, however far it goes.
class VaccinationGamePlayer final : public LaneGamePlayer {
public:
    void TryAction() override;
    void Fields(FieldList&) override;

private:
    void BeginMove() override;
    bool Move(Vector3 finish) override;

    Ref<VaccinationGameManager> m_Manager;
    float m_MoveDuration = 3; // seconds
    Vector3 m_MoveStart;
    float m_MoveTime = 0;
};

// The game in which seven patients pop up to be healed. Each heal makes it faster.
class VaccinationGameManager final : public LaneGame {
public:
    void PhysicsStep() override;
    void FrameStep() override;
    void ResetButton() override;
    void PlayButton(int position) override;
    void CheckWinCondition() override;
    // Heals the patient in that hole. Returns false if no sick patient is up there.
    bool IsHoleToasting(int hole);
    void OneCharacterHealed();
    void IncreaseSpeed();
    float GetSpeed() const { return m_Speed; }
    const Refs<VaccinationGameHole>& GetHoles() const { return m_Holes; }
    void Fields(FieldList&) override;

private:
    Ref<VaccinationGamePlayer> m_Player;
    Ref<VaccinationGameTargetPool> m_Pool;
    Refs<VaccinationGameHole> m_Holes; // by lane
    float finishDelay = 1;             // real seconds from the last heal to the win screen
    float m_Speed = 1;
    bool m_Paused = false; // no patient rises
    Countdown m_FinishTimer;
};

// Lets a clip's events start and stop particles.
class MinigameVaccinationParticlePlayer final : public Component {
public:
    void OnPlayParticle() { particles->Play(); }
    void OnStopParticle() { particles->Stop(); }
    void Fields(FieldList&) override;
    void Operations(OperationList&) override;

private:
    Ref<Particles> particles;
};

} // namespace hospital
