/*
 * Hands the engine the tweener components, a group of related types per call, and then the visual
 * helpers and a data class. The types are spelled out one by one, so a new type in one of the
 * included headers is registered by this function only once it is added to a list.
 */
#include "library/tweens/register.h"

#include "engine/data/data_class.h"
#include "engine/objects/component_class.h"
#include "library/tweens/tweeners/color_tweeners.h"
#include "library/tweens/tweeners/interface_tweeners.h"
#include "library/tweens/tweeners/material_tweeners.h"
#include "library/tweens/tweeners/transform_tweeners.h"
#include "library/tweens/tweeners/value_tweeners.h"
#include "library/tweens/visuals/animator_value_randomizer.h"
#include "library/tweens/visuals/enable_on_visible.h"
#include "library/tweens/visuals/object_sheduled_destructor.h"

namespace library {

void RegisterTweens() {
    Register<TweenPosition, TweenLocalPosition, TweenPositionX, TweenPositionY, TweenPositionY_NoOrder>();
    Register<TweenLocalRotation, TweenRotationLinear, TweenRotationBase>();
    Register<TweenLocalScale, TweenScaleWithIgnore, TweenTransform>();
    Register<TweenSpriteColor, TweenParticleColor>();
    Register<TweenAudioVolume, TweenCameraRect, TweenParticleShapeRadius, TweenAnimatorFloat>();
    Register<TweenMaterialColor, TweenMaterialPropertyColor, TweenFloatProperty, TweenSpriteFill, TweenUVOffset>();
    Register<TweenAnchorPosition, TweenFillAmount, TweenTextColor, TweenUIArrayColor, TweenTextNumber>();
    Register<ResetTween>();

    Register<ObjectSheduledDestructor, ParticlesObjectSheduledDestructor, EnableOnVisible>();
    // This one is a data class, not a component, so it takes `RegisterData` instead of `Register`.
    RegisterData<AnimatorValueRandomizer>();
}

} // namespace library
