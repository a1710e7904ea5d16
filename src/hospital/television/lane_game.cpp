/*
 * Connects buttons to lanes and walks the figure to the lane it is given. A button passes its
 * index in the list to PlayButton, so the list's order is the lane order. SetPosition starts the
 * move, and FrameStep then calls Move until it reports arrival, which triggers the action.
 */
#include "hospital/television/lane_game.h"

namespace hospital {

namespace {

constexpr int StartLane = 1;
constexpr float ArrivalDistance = 0.1f;

} // namespace

FIELDS(LaneGame, TVGameBase, buttons)
FIELDS(LaneGamePlayer, AdvancedSceneBehaviour, m_SoundManager, m_Visual, m_Positions, m_Animation)

void LaneGame::EnableStep() {
    int lane = 0;
    for (Ref<TVButtonBase> button : buttons)
        button->OnPress += [self = Ref(this), position = lane++] { self->PlayButton(position); };
}

void LaneGame::DisableStep() {
    for (Ref<TVButtonBase> button : buttons)
        if (button) button->OnPress.Clear();
}

bool LaneGamePlayer::SetPosition(int position) {
    if (position == m_TargetPos) {
        TryAction();
        return false;
    }
    m_TargetPos = position;
    m_ActiveMove = true;
    BeginMove();
    return true;
}

void LaneGamePlayer::FrameStep() {
    if (!m_ActiveMove || !Move(TargetPoint())) return;
    TryAction();
    // Cleared after the action, so IsBusy still returns true inside TryAction.
    m_ActiveMove = false;
}

void LaneGamePlayer::EnableVisual(bool visible) { m_Visual->SetActive(visible); }

void LaneGamePlayer::Reset() {
    EnableVisual(true);
    m_TargetPos = StartLane;
    m_Visual->SetLocalPosition(TargetPoint());
    RewindAction();
    m_ActiveMove = false;
}

void LaneGamePlayer::RewindAction() {
    m_Animation->Stop();
    m_Animation->m_Clip->Sample(m_Animation->Host(), 0);
}

bool Approach(Vector3& at, Vector3 goal, float step) {
    // Arrival is tested before the step: from 0.3 units away with a step of 0.25, this call
    // returns false at 0.05, and the next one snaps to the goal.
    bool arrived = (goal - at).Length() <= ArrivalDistance;
    at = arrived ? goal : MoveTowards(at, goal, step);
    return arrived;
}

} // namespace hospital
