#pragma once

#include "engine/drawing/sprite_renderer.h"
#include "hospital/television/lane_game.h"
#include "hospital/television/tv_game_block.h"
#include "library/core/motion/opti_moment_factor_animation.h"

#include <deque>

namespace hospital {

class CleanerGameManager;

// A column of viruses, whose front is its lowest. Destroyed blocks are reused: they enter again from above.
class CleanerGameQueue final : public AdvancedSceneBehaviour {
public:
    void EnableStep() override;
    void FrameStep() override;
    void Reset(bool silent);
    // Spawns the blocks of m_Refill above the column, and pulls them in.
    void Fill(bool silent);
    // Destroys the blocks at the front for as long as they have that colour.
    void Hit(VirusType color);
    void Pull(int amount);
    // Returns the point that lies `k` blocks below `position`.
    Vector3 CalculatePosition(int k, Vector3 position) const;
    bool IsDepleted() const { return m_Queue.empty() && m_Refill.empty(); }
    // Returns None while the column shows no virus.
    VirusType GetTopColor() const { return m_Queue.empty() ? VirusType::None : m_Queue.front()->GetColorIndex(); }
    bool IsBusy() const { return m_Busy; }
    void Fields(FieldList&) override;

private:
    Routine DelayedFill();

    Refs<TVGameBlock> m_VirusBlocks;
    int m_TotalTargetsToSpawn = 9; // in a round, including the first fill
    Ref<TVGameSoundManager> m_SoundManager;
    Ref<SceneObject> m_Puller;   // the blocks' parent
    float m_Speed = 2;           // units a second
    float m_RespawnDelay = 0.5f; // seconds
    float m_PullDistance = 1;    // units between two blocks
    Ref<CleanerGameManager> m_Manager;
    std::deque<Ref<TVGameBlock>> m_Refill, m_Queue; // waiting to appear; shown, front first
    int m_TargetsSpawned = 0;
    Vector3 m_PullTargetPos;    // in the world
    bool m_ActiveState = false; // the puller is moving
    bool m_Busy = false;        // filling or moving: takes no hits
};

// The spray bottle. After each spray it fills with the colour of one of the columns' fronts.
class CleanerGameGun final : public AdvancedSceneBehaviour {
public:
    void EnableStep() override;
    void FrameStep() override;
    // Takes a new colour, and begins to fill.
    void Reset();
    // Sprays, at any fill level.
    void Action();
    bool IsFull() const;
    bool IsSpraying() const { return m_Spraying; }
    VirusType GetColorIndex() const { return m_ActiveColor; }
    void Fields(FieldList&) override;

private:
    Ref<CleanerGameManager> m_Manager;
    std::vector<Color> m_Colors;  // by the value of VirusType
    float m_FillDuration = 2;     // seconds
    float m_SprayDuration = 0.8f; // seconds
    Ref<Particles> m_Particles;
    Ref<SpriteRenderer> m_FillSprite;
    Refs<TVGameVirus> m_Labels; // the one of the active colour is shown, for players who can't tell the colours apart
    Ref<OptiMomentFactorAnimation> m_Animator; // the fill level
    bool m_Spraying = false;
    VirusType m_ActiveColor = VirusType::None;
    float m_Time = 0; // seconds since the fill or the spray began
};

class CleanerGamePlayer final : public LaneGamePlayer {
public:
    void TryAction() override;
    void Reset() override;
    void Fields(FieldList&) override;

private:
    void BeginMove() override;
    bool Move(Vector3 finish) override;

    Ref<CleanerGameGun> m_Gun;
    Ref<CleanerGameManager> m_Manager;
    float m_MoveSpeed = 3; // units a second
};

// The game in which columns of viruses are sprayed away, colour by colour.
class CleanerGameManager final : public LaneGame {
public:
    void ResetButton() override;
    void PlayButton(int position) override;
    void CheckWinCondition() override;
    void TryDestroy(int queue, VirusType color);
    // Returns the distinct colours of the columns' fronts, from left to right.
    std::vector<VirusType> GetAvailableColors() const;
    void OneVirusDestroyed();
    const Refs<CleanerGameQueue>& GetQueues() const { return m_Queues; }
    void Fields(FieldList&) override;

private:
    Ref<CleanerGamePlayer> m_Player;
    Refs<CleanerGameQueue> m_Queues; // by lane
    bool isFirstVirusWasDestroyed = false;
};

} // namespace hospital
