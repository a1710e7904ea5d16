/*
 * Creates tweeners for common properties of scene objects, interface elements and renderers. Each
 * factory puts the range, ease and duration into a `Tween` and pairs it with a target and the
 * mutator that writes the property. Overloads without an explicit start or end read it from the
 * target at the time of the call, so the target must be alive then, and later changes to it don't
 * alter the range. Overloads that take a tweener start from its end value instead, which suits
 * tweens played one after the other.
 */
#include "library/tweens/tweener.h"

#include "engine/interface/rectangle.h"
#include "engine/objects/scene_object.h"
#include "library/values/unit.h"

namespace library {

using Factory = Tweener<>;

// The position, scale and angle factories all come through here and differ in the mutator.
// `relative` is stored in the tween, and makes a mutator add values instead of overwriting.
Factory::Transform Factory::tweenTransformVector(const Ref<SceneObject>& t, Vector3 start, Vector3 to, Ease ease,
                                                 float duration, TweenMutator<Vector3, Ref<SceneObject>> mutator,
                                                 bool relative) {
    return a(Tween<Vector3>(start, to, relative, std::move(ease), TweenOps::vector3, duration), t, std::move(mutator));
}

Factory::Transform Factory::tweenPosition(const Ref<SceneObject>& t, Vector3 start, Vector3 to, Ease ease,
                                          float duration, bool relative) {
    return tweenTransformVector(t, start, to, std::move(ease), duration, TweenMutatorsU::position, relative);
}

Factory::Transform Factory::tweenPosition(const Ref<SceneObject>& t, Vector3 to, Ease ease, float duration) {
    // The start is fixed here, not when the tween begins to play. If something else moves the
    // object in between, the tween still starts from this position.
    return tweenPosition(t, t->Position(), to, std::move(ease), duration, false);
}

Factory::Transform Factory::tweenPositionRelative(const Ref<SceneObject>& t, Vector3 to, Ease ease, float duration) {
    // The range is an offset from zero to `to`, and the mutator adds to the position. Nothing is
    // read from the target, so the tween works from wherever the object is when played.
    return tweenPosition(t, {}, to, std::move(ease), duration, true);
}

Factory::Transform Factory::tweenPositionRelative(const Transform& tweener, Vector3 to, Ease ease, float duration) {
    // Continues from where the other tween will end, since the object itself may not be there yet.
    // An end at x = 3 and a `to` of x = 2 give an absolute tween from 3 to 5. The type doesn't
    // tell position tweeners from scale or angle ones, so the caller must pass one whose end is an
    // absolute world position.
    Vector3 from = tweener->tween.end;
    return tweenPosition(tweener->t, from, from + to, std::move(ease), duration, false);
}

Factory::Transform Factory::tweenLocalPosition(const Ref<SceneObject>& t, Vector3 start, Vector3 to, Ease ease,
                                               float duration) {
    return tweenTransformVector(t, start, to, std::move(ease), duration, TweenMutatorsU::localPosition, false);
}

Factory::Transform Factory::tweenLocalPositionFrom(const Ref<SceneObject>& t, Vector3 from, Ease ease, float duration) {
    // The present local position becomes the end: the object arrives where it is at the time of
    // this call.
    return tweenLocalPosition(t, from, t->LocalPosition(), std::move(ease), duration);
}

Factory::Transform Factory::tweenScale(const Ref<SceneObject>& t, Vector3 from, Vector3 to, Ease ease, float duration) {
    return tweenTransformVector(t, from, to, std::move(ease), duration, TweenMutatorsU::localScale, false);
}

Factory::Transform Factory::tweenScaleFrom(const Ref<SceneObject>& t, Vector3 from, Ease ease, float duration) {
    return tweenScale(t, from, t->LocalScale(), std::move(ease), duration);
}

Factory::Transform Factory::tweenScaleRelative(const Ref<SceneObject>& t, Vector3 to, Ease ease, float duration) {
    // `to` is the final scale, neither an offset nor a factor; only the start comes from the
    // object. At scale 2, a `to` of 3 runs from 2 to 3.
    return tweenScale(t, t->LocalScale(), to, std::move(ease), duration);
}

Factory::Transform Factory::tweenScaleMultiply(const Ref<SceneObject>& t, float multiplier, Ease ease, float duration) {
    // The factor is turned into a final scale at once: an object at scale 2 with a multiplier of
    // 1.5 goes from 2 to 3.
    return tweenScaleRelative(t, t->LocalScale() * multiplier, std::move(ease), duration);
}

Factory::Transform Factory::tweenLocalRotation(const Ref<SceneObject>& t, Vector3 from, Vector3 to, Ease ease,
                                               float duration) {
    // The angles are tweened as a plain vector, not as a rotation. From 350 to 10 degrees, an axis
    // therefore goes back through 180 instead of taking the short way over 360.
    return tweenTransformVector(t, from, to, std::move(ease), duration, TweenMutatorsU::localEulerAngles, false);
}

Factory::Element Factory::tweenRectTransformVector(const Ref<Rectangle>& t, Vector2 start, Vector2 to, Ease ease,
                                                   float duration, TweenMutator<Vector2, Ref<Rectangle>> mutator) {
    // The tween is marked as not relative, so rectangle tweens overwrite the position. The
    // relative variants below work out an absolute end instead.
    return a(Tween<Vector2>(start, to, false, std::move(ease), TweenOps::vector2, duration), t, std::move(mutator));
}

Factory::Element Factory::tweenAnchoredPosition(const Ref<Rectangle>& rt, Vector2 start, Vector2 to, Ease ease,
                                                float duration) {
    return tweenRectTransformVector(rt, start, to, std::move(ease), duration, TweenMutatorsU::anchoredPosition);
}

Factory::Element Factory::tweenAnchoredPosition(const Ref<Rectangle>& rt, Vector2 to, Ease ease, float duration) {
    return tweenAnchoredPosition(rt, rt->AnchoredPosition(), to, std::move(ease), duration);
}

Factory::Element Factory::tweenAnchoredPositionRelative(const Ref<Rectangle>& rt, Vector2 to, Ease ease,
                                                        float duration) {
    // Start and end are both computed now: from a position of x = 10, a `to` of 5 runs from 10 to
    // 15. Unlike `tweenPositionRelative`, it overwrites other changes to the position while
    // playing.
    return tweenAnchoredPosition(rt, rt->AnchoredPosition() + to, std::move(ease), duration);
}

Factory::Element Factory::tweenAnchoredPositionRelative(const Element& tweener, Vector2 to, Ease ease, float duration) {
    // Chained in the same way as positions: the start is the other tween's end, not the
    // rectangle's present position.
    Vector2 from = tweener->tween.end;
    return tweenAnchoredPosition(tweener->t, from, from + to, std::move(ease), duration);
}

// Shared by the colour factories, which differ in their target type and mutator. The range is
// absolute.
static Tween<Color> ColorTween(Color from, Color to, Ease ease, float duration) {
    return {from, to, false, std::move(ease), TweenOps::color, duration};
}

Factory::On<Color, Graphic> Factory::tweenColor(const Ref<Graphic>& graphic, Color from, Color to, Ease ease,
                                                float duration) {
    return a(ColorTween(from, to, std::move(ease), duration), graphic, TweenMutatorsU::graphicColor);
}

Factory::On<Color, Shadow> Factory::tweenColor(const Ref<Shadow>& shadow, Color from, Color to, Ease ease,
                                               float duration) {
    return a(ColorTween(from, to, std::move(ease), duration), shadow, TweenMutatorsU::shadowEffectColor);
}

Factory::On<Color, SpriteRenderer> Factory::tweenColor(const Ref<SpriteRenderer>& spriteRenderer, Color from, Color to,
                                                       Ease ease, float duration) {
    return a(ColorTween(from, to, std::move(ease), duration), spriteRenderer, TweenMutatorsU::spriteRendererColor);
}

static Tween<float> FloatTween(float from, float to, Ease ease, float duration) {
    return {from, to, false, std::move(ease), TweenOps::float_, duration};
}

Factory::On<float, Graphic> Factory::tweenColorAlpha(const Ref<Graphic>& graphic, float from, float to, Ease ease,
                                                     float duration) {
    // Only alpha is tweened, so the graphic's red, green and blue stay free for other code to
    // change.
    return a(FloatTween(from, to, std::move(ease), duration), graphic, TweenMutatorsU::graphicColorAlpha);
}

Factory::On<float, SpriteGraphic> Factory::tweenFillAmount(const Ref<SpriteGraphic>& image, float from, float to,
                                                           Ease ease, float duration) {
    return a(FloatTween(from, to, std::move(ease), duration), image, TweenMutatorsU::imageFillAmount);
}

std::shared_ptr<TweenTimelineElement> Factory::tweenFloat(float from, float to, Ease ease, float duration,
                                                          std::function<void(float)> setValue) {
    // `Unit` fills the place of a target, as there is no object to write to. The relative flag can
    // be ignored because `FloatTween` makes absolute tweens. No check for a destroyed object
    // happens here, so `setValue` must handle the lifetime of whatever it captures.
    auto write = [setValue = std::move(setValue)](float value, Unit, bool) { setValue(value); };
    return a(FloatTween(from, to, std::move(ease), duration), Unit::_, std::move(write));
}

} // namespace library
