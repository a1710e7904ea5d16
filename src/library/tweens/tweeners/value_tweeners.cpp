/*
 * Supplies the blending of rectangles and the start of an animator parameter's tween, and
 * registers the tweeners.
 */
#include "library/tweens/tweeners/value_tweeners.h"

#include "engine/objects/component_class.h"

namespace library {

Rect Mixed(const Rect& from, const Rect& to, float part) {
    return {Mixed(from.x, to.x, part), Mixed(from.y, to.y, part), Mixed(from.width, to.width, part),
            Mixed(from.height, to.height, part)};
}

FIELDS(TweenAnimatorFloat, TweenFromTo, m_FieldName)

TweenAnimatorFloat& TweenAnimatorFloat::Begin(Animator& animator, float delay, float duration, float pos,
                                              std::string fieldName) {
    // The name must be set first: without a duration, the base's `Begin` finishes at once and
    // already writes to the parameter.
    animator.Host().GetOrAdd<TweenAnimatorFloat>().m_FieldName = fieldName;
    return TweenFromTo::Begin(animator.Host(), duration, animator.GetFloat(fieldName), pos, delay);
}

COMPONENTS(TweenAudioVolume, TweenCameraRect, TweenParticleShapeRadius, TweenAnimatorFloat)

} // namespace library
