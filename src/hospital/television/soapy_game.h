#pragma once

#include "engine/ground/ground.h"
#include "hospital/television/countdown.h"
#include "hospital/television/soapy_player.h"
#include "hospital/television/tv_game_block.h"
#include "library/reactive/rx_ref.h"

namespace hospital {

// A block that the bubble bounces off and destroys.
class SoapyBlock final : public TVGameBlock {
public:
    void Spawn(bool silent) override;
    void Destroy(bool silent) override;
    void Toggle(bool on, bool silent) override;
    bool IsOn() const { return m_On; }
    void Fields(FieldList&) override;

private:
    Ref<TVGameSoundManager> m_SoundManager;
    Ref<SceneObject> m_ColliderTransform;
    bool m_On = false;
};

class SoapyPlatform final : public AdvancedSceneBehaviour {
public:
    static constexpr float Middle = 0.5f;

    // 0 is the left end of its travel, 1 the right.
    void SetPosition(float relative);
    void Reset() { SetPosition(Middle); }
    void Fields(FieldList&) override;

private:
    float m_XMove = 1.75f; // half the travel, in units
};

// The touch strip below the screen.
class SoapyPlayerController final : public InteractableObject {
public:
    void CreationStep() override;
    void ActionDown(Vector3 mousePosition, int index) override;
    void ActionStay(Vector3 mousePosition) override;
    bool KeepsFinger() const override { return true; }
    // Where the strip was touched last, from 0 at the left to 1 at the right.
    RxRef<float>& CurrentPosition() { return _currentPosition; }
    void Fields(FieldList&) override;

private:
    void Follow(float x);

    Ref<BoxCollider> collider;
    float borders = 1; // units of the strip at each end that count as the end itself
    Ref<SoapyGameManager> m_Manager;
    RxRef<float> _currentPosition{SoapyPlatform::Middle};
    float leftBorder = 0, rightBorder = 0; // world x
};

// The game in which a soap bubble pops blocks, while the player keeps it in the field with a platform.
class SoapyGameManager final : public TVGameBase {
public:
    void EnableStep() override;
    void DisableStep() override { _playerController.Unsubscribe(); }
    void PhysicsStep() override;
    void ResetButton() override;
    void CheckWinCondition() override;
    void ControlPlayer(float value) { m_Platform->SetPosition(value); }
    // Brings one destroyed block back, if there is one.
    void RespawnRandom();
    void LoseLife() { RespawnRandom(); }
    size_t AliveCount() const;
    // The round counts as started once both of these have been called.
    void PlayerTouchedController();
    void OneBlockHit();
    void Fields(FieldList&) override;

private:
    void RespawnMissing();
    void ReachMilestone(bool& reached);

    Refs<SoapyBlock> m_Blocks;
    Ref<SoapyPlayer> m_Player;
    Ref<SoapyPlatform> m_Platform;
    Ref<SoapyCollider> m_BottomCollider; // a Wall after the win
    Ref<SoapyPlayerController> _controller;
    ISubscription _playerController;
    bool isFirstBlockWasHit = false;
    bool isPlayerTouchedControllerFirstTime = false;
    Countdown m_ActiveState; // until the next block of the round's first fill
    size_t m_Respawned = 0;  // blocks of that fill so far
};

} // namespace hospital
