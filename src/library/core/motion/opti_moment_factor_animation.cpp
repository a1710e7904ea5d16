/*
 * Maps a factor to a time in the default clip and shows that single pose; enabling the object
 * shows the stored factor again.
 */
#include "library/core/motion/opti_moment_factor_animation.h"

#include "engine/motion/clip_player.h"
#include "engine/objects/component_class.h"
#include "engine/records/fields.h"

namespace library {

FIELDS(OptiMomentFactorAnimation, OptiAnimationBase, m_F, m_LengthMul)

void OptiMomentFactorAnimation::SetF(float f) {
    m_F = f;
    // For a clip of 2 seconds, f = 0.5 gives 0.999 * 2 * 0.5 = 0.999 seconds. The factor isn't
    // clamped.
    ShowAt(m_LengthMul * State().Length() * f);
}

COMPONENTS(OptiMomentFactorAnimation)

} // namespace library
