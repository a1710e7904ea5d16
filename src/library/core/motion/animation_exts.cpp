/*
 * Thin helpers that change playback and particle settings directly on the objects passed in. They
 * keep no state of their own, so repeated calls simply overwrite the earlier setting.
 */
#include "library/core/motion/animation_exts.h"

#include "engine/motion/animator.h"
#include "engine/motion/clip_player.h"
#include "engine/motion/particles.h"
#include "engine/motion/particles_renderer.h"

namespace library {

void AnimationExts::Play(ClipPlayer& animation, Clip& clip) {
    // The name is the key: if a different clip is already there under the same name, that one
    // plays.
    if (!animation.Has(clip.Name())) animation.Add(clip);
    animation.Play(clip.Name());
}

void AnimatorExtensions::StopAnimator(Animator& animator, int layer) {
    animator.Play(AnimatorName(0), layer);
    // A zero step applies the chosen pose without advancing time. It has to come before the
    // animator is disabled.
    animator.Update(0);
    animator.SetEnabled(false);
}
void AnimatorExtensions::StartAnimator(Animator& animator) { animator.SetEnabled(true); }

namespace Misc {

void EnableEmission(Particles& particle, bool value, bool withChildren) {
    particle.m_Emission = value;
    // Inactive descendants keep their old setting, so they may emit differently once activated.
    if (withChildren) particle.ForEach<Particles>(In::ActiveBelow, [value](Particles& one) { one.m_Emission = value; });
}
// Affects drawing only; the emission setting stays as it is.
void EnableRenderer(Particles& particle, bool value) { particle.GetRenderer().SetEnabled(value); }
bool IsEnabledRenderer(Particles& particle) { return particle.GetRenderer().Enabled(); }
void EmitionRateOverTime(Particles& particle, float value) { particle.m_Rate = value; }
void SetStartColor(Particles& particle, Color color) { particle.m_StartColor = color; }
void SetStartColorMin(Particles& particle, Color color) { particle.m_StartColor.min = color; }
void SetStartColorMax(Particles& particle, Color color) { particle.m_StartColor.max = color; }
// Reads the upper end of the range, so a change made with SetStartColorMin alone doesn't show
// here.
Color GetStartColor(const Particles& particle) { return particle.m_StartColor.max; }
void SetStartSize(Particles& particle, float min, float max) { particle.m_StartSize = {min, max}; }

} // namespace Misc

} // namespace library
