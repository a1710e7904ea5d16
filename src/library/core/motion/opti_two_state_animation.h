#pragma once

#include "engine/basics/event.h"
#include "library/core/motion/opti_animation_base.h"

#include <vector>

namespace library {

// Runs its action each time a play in its direction passes a point, from 0 at the start to 1 at the end.
class OTADelegateTimeEvent {
public:
    OTADelegateTimeEvent(Action<> action, bool direction, float ramp)
        : m_Action(std::move(action))
        , m_Direction(direction)
        , m_Ramp(ramp) {}
    void RunIfNeeded(bool direction, float cur);

private:
    Action<> m_Action;
    bool m_Direction; // true: for plays towards the end
    float m_Ramp;
    float m_Prev = -1; // the progress seen last
};

// Plays one clip between its start (false) and its end (true): doors, lids, parts of machines. Turned round half-way,
// it goes back from where it is.
class OptiTwoStateAnimation : public OptiAnimationBase {
public:
    float m_Speed = 1;
    bool m_MentDirection = false; // where it stands, or is going

    // Nothing happens when it is there, or on its way. `fast` jumps there at once.
    void Play(bool direction, bool fast);
    bool GetLastState() const { return m_MentDirection; }
    // Of the last play that took its time; false before any.
    bool IsForwardDirection() const { return m_Direction > 0; }
    void SetSpeed(float speed) { m_Speed = speed; }

    // Told the direction after the last frame of a play that took its time, not after a jump. A play that was cut short
    // by switching the object off ends when it is switched on again.
    void SetAnimationEndMethod(Action<bool> d) { m_Method = std::move(d); }
    // Told the progress, 0 to 1, twice in each frame of a play: before and after it is drawn.
    void SetAnimationProcessMethod(Action<float> d) { m_PMethod = std::move(d); }
    void AddEvent(OTADelegateTimeEvent e) { m_Events.push_back(std::move(e)); }

    void EnableStep() override { PlayToWhereItStands(); }
    void Fields(FieldList& list) override;

private:
    void PlayToWhereItStands();
    Routine TimeMethod(int play);
    Routine ReportJump(int play, float progress);
    void Report(float progress);
    void End();

    float m_Direction = 0;   // 1 or -1 once a play has taken its time
    int m_Play = 0;          // counts the plays: a step of an earlier one goes no further
    bool m_EndIsDue = false; // somebody waits for the end action
    Action<bool> m_Method;
    Action<float> m_PMethod;
    std::vector<OTADelegateTimeEvent> m_Events;
};

} // namespace library
