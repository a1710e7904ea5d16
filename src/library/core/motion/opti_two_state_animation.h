#pragma once

#include "engine/basics/event.h"
#include "library/core/motion/opti_animation_base.h"

#include <vector>

namespace library {

// Calls its action each time playback in its direction passes a point, from 0 at the start to 1 at the end.
class OTADelegateTimeEvent {
public:
    OTADelegateTimeEvent(Action<> action, bool direction, float ramp)
        : m_Action(std::move(action))
        , m_Direction(direction)
        , m_Ramp(ramp) {}
    void RunIfNeeded(bool direction, float cur);

private:
    Action<> m_Action;
    bool m_Direction; // true: fires when playing forwards
    float m_Ramp;
    float m_Prev = -1; // the previous progress
};

// Plays one clip between its start (false) and its end (true): doors, lids, parts of machines. If reversed midway, it
// plays back from the current position.
class OptiTwoStateAnimation : public OptiAnimationBase {
public:
    float m_Speed = 1;
    bool m_MentDirection = false; // the current or target state

    // Does nothing if it is already in that state or playing towards it. `fast` jumps there immediately.
    void Play(bool direction, bool fast);
    // Jumps to the first state, and plays towards the second.
    void PlayFromStart() {
        Play(false, true);
        Play(true, false);
    }
    bool GetLastState() const { return m_MentDirection; }
    // Returns the direction of the last timed play (not a jump); false before the first.
    bool IsForwardDirection() const { return m_Direction > 0; }
    void SetSpeed(float speed) { m_Speed = speed; }

    // Sets a callback that receives the direction after the last frame of a timed play, but not after a jump. A play
    // interrupted by deactivating the object ends when the object is activated again.
    void SetAnimationEndMethod(Action<bool> d) { m_Method = std::move(d); }
    // Sets a callback that receives the progress, 0 to 1, twice in each frame of a play: before and after drawing.
    void SetAnimationProcessMethod(Action<float> d) { m_PMethod = std::move(d); }
    void AddEvent(OTADelegateTimeEvent e) { m_Events.push_back(std::move(e)); }

    void EnableStep() override { PlayToCurrentState(); }
    void Fields(FieldList& list) override;

private:
    void PlayToCurrentState();
    Routine TimeMethod(int play);
    Routine ReportJump(int play, float progress);
    void Report(float progress);
    void End();

    float m_Direction = 0;   // 1 or -1 after the first timed play
    int m_Play = 0;          // counts the plays, so that a step of an earlier play can stop
    bool m_EndIsDue = false; // the end callback is pending
    Action<bool> m_Method;
    Action<float> m_PMethod;
    std::vector<OTADelegateTimeEvent> m_Events;
};

} // namespace library
