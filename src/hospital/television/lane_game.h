#pragma once

#include "engine/motion/clip_player.h"
#include "hospital/television/tv_buttons.h"
#include "hospital/television/tv_game.h"

namespace hospital {

// Base class of the games that have a row of lanes, and one button for each.
class LaneGame : public TVGameBase {
public:
    // Connects each button to PlayButton, and disconnects them.
    void EnableStep() override;
    void DisableStep() override;
    const Refs<TVButtonBase>& GetButtons() const { return buttons; }
    void Fields(FieldList&) override;

private:
    Refs<TVButtonBase> buttons; // by lane
};

// Base class of the figure that moves to a lane and acts there.
class LaneGamePlayer : public AdvancedSceneBehaviour {
public:
    void EnableStep() override { RewindAction(); }
    void FrameStep() override;
    // Starts a move to that lane and returns true. If the figure stands there already, acts at once and returns false.
    bool SetPosition(int position);
    virtual void TryAction() = 0;
    // A hidden figure counts as busy.
    void EnableVisual(bool visible);
    bool IsBusy() const { return m_ActiveMove || !m_Visual->ActiveSelf() || m_Animation->IsPlaying(); }
    virtual void Reset();
    void Fields(FieldList&) override;

protected:
    virtual void BeginMove() = 0;
    // Moves m_Visual for one frame. Returns true on arrival.
    virtual bool Move(Vector3 finish) = 0;

    Ref<TVGameSoundManager> m_SoundManager;
    Ref<SceneObject> m_Visual;
    Ref<ClipPlayer> m_Animation; // the action
    int m_TargetPos = 1;

private:
    Vector3 TargetPoint() const { return m_Positions[static_cast<size_t>(m_TargetPos)]->LocalPosition(); }
    void RewindAction();

    Refs<SceneObject> m_Positions; // by lane; siblings of m_Visual
    bool m_ActiveMove = false;
};

// Moves `at` towards `goal` by at most `step`. Within 0.1 units of it, sets it there and returns true.
bool Approach(Vector3& at, Vector3 goal, float step);

} // namespace hospital
