/*
 * Registers the transform tweeners, the audio volume tweener and `ResetTween` as components; a
 * type has to be listed here by name before this function makes it known.
 */
#include "library/tweens/register_tweens.h"

#include "engine/objects/component_class.h"
#include "library/tweens/tweeners/transform_tweeners.h"
#include "library/tweens/tweeners/value_tweeners.h"

namespace library {

void RegisterTweens() {
    Register<TweenPosition, TweenLocalPosition, TweenPositionX, TweenPositionY, TweenPositionY_NoOrder>();
    Register<TweenLocalRotation, TweenRotationLinear, TweenRotationBase>();
    Register<TweenLocalScale, TweenScaleWithIgnore, TweenTransform>();
    Register<TweenAudioVolume, ResetTween>();
}

} // namespace library
