/*
 * Moves one clip towards either end, or jumps there, and reports progress to a callback and to the
 * timed events. Play stops the running routine and starts TimeMethod for a timed play or
 * ReportJump for a jump. The clip's own time holds the position, so a reversed play continues from
 * there. Callbacks may call Play again, so the routines compare their number with m_Play after
 * reporting.
 */
#include "library/core/motion/opti_two_state_animation.h"

#include "engine/basics/time.h"
#include "engine/motion/clip_player.h"
#include "engine/objects/component_class.h"
#include "engine/records/fields.h"

namespace library {

FIELDS(OptiTwoStateAnimation, OptiAnimationBase, m_Speed, m_MentDirection)

// The last moment of a looping clip shows its first pose again: plays and jumps stop short of it.
static constexpr float PlayedPart = 0.9999f, JumpedPart = 0.999f;

void OTADelegateTimeEvent::RunIfNeeded(bool direction, float cur) {
    // Updated for both directions, so a turn midway is measured from the true position. The
    // initial -1 lets a forward event at 0 fire on the first report. The second report of a frame
    // has the same progress and so fires nothing.
    float last = std::exchange(m_Prev, cur);
    bool passed = direction ? last < m_Ramp && cur >= m_Ramp : last > m_Ramp && cur <= m_Ramp;
    if (direction == m_Direction && passed && m_Action) m_Action();
}

void OptiTwoStateAnimation::Play(bool direction, bool fast) {
    if (direction == m_MentDirection && !fast) return;
    StopRoutines();
    m_Play++;
    m_MentDirection = direction;
    m_EndIsDue = !fast;
    if (fast) {
        // The pose changes at once, but the callbacks wait for the end of the frame.
        ShowAt(direction ? State().Length() * JumpedPart : 0);
        StartRoutine(ReportJump(m_Play, direction ? 1 : 0));
    } else {
        m_Direction = direction ? 1 : -1;
        StartRoutine(TimeMethod(m_Play));
    }
}

void OptiTwoStateAnimation::PlayToCurrentState() {
    bool wasCutShort = m_EndIsDue;
    Play(m_MentDirection, true);
    // Play clears the flag for a jump. Restoring it lets ReportJump, which reads it at the end of
    // the frame, deliver the end callback of an interrupted play.
    m_EndIsDue = wasCutShort;
}

Routine OptiTwoStateAnimation::TimeMethod(int play) {
    for (bool ends = false; !ends;) {
        ClipState& state = State();
        float last = state.Length() * PlayedPart, time = state.Time() + Time::Delta() * m_Direction * m_Speed;
        float shown = std::clamp(time, 0.0f, last);
        // The play ends when the time had to be clamped. For a clip of 2 seconds the limit is
        // 1.9998: a step from 1.95 to 2.05 shows 1.9998, reports 1 and ends. A clip without length
        // ends at once.
        ends = time != shown || last == 0;
        // Avoids dividing by zero: a clip without length reports the end it was heading for.
        float progress = last > 0 ? shown / last : m_Direction > 0 ? 1 : 0;
        ShowAt(shown);
        Report(progress);
        if (play != m_Play) co_return;
        co_yield EndOfFrame;
        Report(progress);
        if (play != m_Play) co_return;
        // The last pass doesn't wait for another frame, so the end callback runs in the frame that
        // shows the final pose.
        if (!ends) co_yield NextFrame;
    }
    End();
}

Routine OptiTwoStateAnimation::ReportJump(int play, float progress) {
    co_yield EndOfFrame;
    Report(progress);
    // A callback in Report may have started another play, which then owns the pending end.
    if (play == m_Play && m_EndIsDue) End();
}

void OptiTwoStateAnimation::Report(float progress) {
    if (m_PMethod) m_PMethod(progress);
    for (size_t i = 0; i < m_Events.size(); i++) m_Events[i].RunIfNeeded(m_Direction > 0, progress);
}

void OptiTwoStateAnimation::End() {
    // Cleared before the callback, which may start a new timed play that sets it again.
    m_EndIsDue = false;
    if (m_Method) m_Method(m_MentDirection);
}

COMPONENTS(OptiTwoStateAnimation)

} // namespace library
