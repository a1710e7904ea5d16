#pragma once

#include "library/reactive/plain_values.h"
#include "library/tweens/tween.h"
#include "library/tweens/tween_mutators.h"

#include <algorithm>

namespace library {

// A timeline element that writes a tween's values into a target.
//
//     Tweener<>::tweenPosition(ball, basket, Eases::quadOut, 0.5f)
//
// The current values of a target are read when the tweener is created.
template <class A = void, class T = void>
class Tweener;

template <>
class Tweener<void, void> {
public:
    template <class A, class T>
    static std::shared_ptr<Tweener<A, T>> a(const Tween<A>& tween, const T& t,
                                            std::type_identity_t<TweenMutator<A, T>> changeState) {
        return std::make_shared<Tweener<A, T>>(tween, t, std::move(changeState));
    }

    template <class A, class T>
    using On = std::shared_ptr<Tweener<A, Ref<T>>>;
    using Transform = On<Vector3, SceneObject>;

    static Transform tweenTransformVector(const Ref<SceneObject>& t, Vector3 start, Vector3 to, Ease ease,
                                          float duration, TweenMutator<Vector3, Ref<SceneObject>> mutator,
                                          bool relative);
    // These move the world position.
    static Transform tweenPosition(const Ref<SceneObject>& t, Vector3 start, Vector3 to, Ease ease, float duration,
                                   bool relative);
    static Transform tweenPosition(const Ref<SceneObject>& t, Vector3 to, Ease ease, float duration);
    // Moves by `to` in total, from wherever the object is.
    static Transform tweenPositionRelative(const Ref<SceneObject>& t, Vector3 to, Ease ease, float duration);
    // Continues from the end of another tweener of the same target.
    static Transform tweenPositionRelative(const Transform& tweener, Vector3 to, Ease ease, float duration);
    static Transform tweenLocalPosition(const Ref<SceneObject>& t, Vector3 start, Vector3 to, Ease ease,
                                        float duration);
    static Transform tweenLocalPositionFrom(const Ref<SceneObject>& t, Vector3 from, Ease ease, float duration);
    static Transform tweenScale(const Ref<SceneObject>& t, Vector3 from, Vector3 to, Ease ease, float duration);
    static Transform tweenScaleFrom(const Ref<SceneObject>& t, Vector3 from, Ease ease, float duration);
    // Scales from the current scale to `to`; it isn't relative, despite its name.
    static Transform tweenScaleRelative(const Ref<SceneObject>& t, Vector3 to, Ease ease, float duration);
    static Transform tweenScaleMultiply(const Ref<SceneObject>& t, float multiplier, Ease ease, float duration);
    static Transform tweenLocalRotation(const Ref<SceneObject>& t, Vector3 from, Vector3 to, Ease ease, float duration);

    using Element = On<Vector2, Rectangle>;
    static Element tweenRectTransformVector(const Ref<Rectangle>& t, Vector2 start, Vector2 to, Ease ease,
                                            float duration, TweenMutator<Vector2, Ref<Rectangle>> mutator);
    static Element tweenAnchoredPosition(const Ref<Rectangle>& rt, Vector2 start, Vector2 to, Ease ease,
                                         float duration);
    static Element tweenAnchoredPosition(const Ref<Rectangle>& rt, Vector2 to, Ease ease, float duration);
    // These move by `to` from the current position, or from the end of another tweener of the same element.
    static Element tweenAnchoredPositionRelative(const Ref<Rectangle>& rt, Vector2 to, Ease ease, float duration);
    static Element tweenAnchoredPositionRelative(const Element& tweener, Vector2 to, Ease ease, float duration);

    static On<Color, Graphic> tweenColor(const Ref<Graphic>& graphic, Color from, Color to, Ease ease, float duration);
    static On<Color, Shadow> tweenColor(const Ref<Shadow>& shadow, Color from, Color to, Ease ease, float duration);
    static On<Color, SpriteRenderer> tweenColor(const Ref<SpriteRenderer>& spriteRenderer, Color from, Color to,
                                                Ease ease, float duration);
    static On<float, Graphic> tweenColorAlpha(const Ref<Graphic>& graphic, float from, float to, Ease ease,
                                              float duration);
    static On<float, SpriteGraphic> tweenFillAmount(const Ref<SpriteGraphic>& image, float from, float to, Ease ease,
                                                    float duration);

    // Passes the value to a function.
    static std::shared_ptr<TweenTimelineElement> tweenFloat(float from, float to, Ease ease, float duration,
                                                            std::function<void(float)> setValue);
    // Writes into a plain or reactive cell. `add` adds an increment to its value.
    template <class A, IRef<A> Cell, class Add>
    static auto tweenValue(const Cell& reference, const Tween<A>& tween, Add add) {
        return a(tween, reference, [add](const A& value, const Cell& reference, bool relative) {
            reference.value(relative ? add(reference.value(), value) : value);
        });
    }
};

template <class A, class T>
class Tweener final : public TweenTimelineElement, public IApplyStateAt {
public:
    Tweener(const Tween<A>& tween, const T& t, TweenMutator<A, T> changeState)
        : tween(tween)
        , t(t)
        , changeState(std::move(changeState)) {}

    const Tween<A> tween;
    const T t; // the target
    const TweenMutator<A, T> changeState;

    float duration() const override { return tween.duration; }
    void setRelativeTimePassed(const TweenMove& move) override {
        if (!move.applyEffectsForRelativeTweens && tween.isRelative) return;
        // Clamp, so that no increment is counted for the time before the start and they sum to the full distance.
        float previous = std::clamp(move.previousTimePassed, 0.0f, tween.duration);
        changeState(tween.eval(previous, move.timePassed, move.playingForwards), t, tween.isRelative);
    }
    IApplyStateAt* asApplyStateAt() override { return this; }
    // Ignores a relative tween: an increment has no state of its own.
    void applyStateAt(float time) override {
        if (!tween.isRelative) changeState(tween.evalAt(time), t, false);
    }

    std::string ToString() const {
        return std::string("Tweener[") + (tween.isRelative ? "relative " : "") + "on " + ToText(t) + ", " +
               ToText(tween) + "]";
    }
};

} // namespace library
