/*
 * Poses an object from its default clip without leaving the clip player running. State supplies
 * the clip's state, and ShowAt sets its time, samples it once and leaves the player disabled.
 */
#include "library/core/motion/opti_animation_base.h"

#include "engine/motion/clip_player.h"
#include "engine/records/fields.h"

namespace library {

FIELDS(OptiAnimationBase, AdvancedSceneBehaviour, m_Animation)

ClipState& OptiAnimationBase::State() const {
    ClipState* state = m_Animation->State();
    if (!state) throw NullReferenceError("the clip player has no default clip");
    return *state;
}

void OptiAnimationBase::ShowAt(float seconds) {
    ClipState& state = State();
    state.m_Speed = 0;
    if (!m_Animation->IsPlaying(state.Name())) m_Animation->Play();
    m_Animation->SetEnabled(false);
    // The time is set after any Play, which could restart the clip, and before Sample, which
    // applies the pose at the current time.
    state.SetTime(seconds);
    m_Animation->Sample();
}

} // namespace library
