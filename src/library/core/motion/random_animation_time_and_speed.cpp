#include "library/core/motion/random_animation_time_and_speed.h"

#include "engine/motion/clip_player.h"
#include "engine/objects/component_class.h"
#include "engine/records/fields.h"
#include "library/core/random.h"

namespace library {

FIELDS(RandomAnimationTimeAndSpeed, Component, m_AnimationName, m_Animation, m_RandomSpeed, m_RandomOffset)

void RandomAnimationTimeAndSpeed::EnableStep() {
    ClipState* state = m_Animation->State(m_AnimationName);
    if (!state) throw ArgumentError("the clip player has no clip \"" + m_AnimationName + "\"");
    state->m_Speed = Misc::Random(m_RandomSpeed.x, m_RandomSpeed.y);
    state->SetNormalizedTime(Misc::Random(m_RandomOffset.x, m_RandomOffset.y));
}

COMPONENTS(RandomAnimationTimeAndSpeed)

} // namespace library
