#pragma once

#include "engine/maths/shapes.h"
#include "engine/records/fields.h"
#include "library/tweens/property.h"
#include "library/tweens/tweeners/uitweener.h"

namespace library {

template <class Value>
Value Mixed(const Value& from, const Value& to, float part) {
    return from * (1 - part) + to * part; // exact at both ends
}
Rect Mixed(const Rect& from, const Rect& to, float part);

template <class Value, class... Arguments>
inline constexpr bool BeginsWith = false;
template <class Value, class First, class... Rest>
inline constexpr bool BeginsWith<Value, First, Rest...> = std::is_convertible_v<First, Value>;

// A tweener of one value. `T` is the derived class, `Target` the component that has the value, or a scene object.
template <class T, class Target, class Value, class Base = UITweener>
class TweenFromTo : public Base {
public:
    // A derived class redeclares these where it differs.
    static constexpr const char* FieldNames = "from, to, mTrans"; // the data names of the three fields below
    static constexpr bool AllowsOvershoot = false;                // lets the easing overshoot `from` and `to`
    static constexpr bool EndsInBegin = true; // without a duration, finishes in `Begin`; false: in its next step

    Value from{}, to{};
    Ref<Target> target; // found on its own object unless data sets it; does nothing if null

    // These tween from `from`, or from the current value, to `to`. Options follow in any order: a method, a style, a
    // curve, a delay in seconds, a finish callback.
    template <class... More>
    static T& Begin(SceneObject& sceneObject, float duration, const Value& from, const Value& to, const More&... more) {
        T& tweener = UITweener::Begin<T>(sceneObject, duration);
        tweener.from = from;
        tweener.to = to;
        (tweener.Set(more), ...);
        if (duration <= 0 && T::EndsInBegin) tweener.GoToEnd();
        return tweener;
    }
    template <class... More>
        requires(!BeginsWith<Value, More...>)
    static T& Begin(SceneObject& sceneObject, float duration, const Value& to, const More&... more) {
        return Begin(sceneObject, duration, sceneObject.GetOrAdd<T>().Present(), to, more...);
    }

    void Fields(FieldList& list) override {
        Base::Fields(list);
        list(T::FieldNames, {from, to, target});
    }

protected:
    virtual Value Read(Target& target) const = 0;
    virtual void Write(Target& target, const Value& value) = 0;

    void OnUpdate(float factor, bool /*isFinished*/) override {
        if (Target* found = Find()) Write(*found, Mixed(from, to, T::AllowsOvershoot ? factor : Clamp01(factor)));
    }
    Target* Find() {
        if (!target) {
            if constexpr (std::is_same_v<Target, SceneObject>)
                target = &this->Host();
            else
                target = this->Host().template Get<Target>();
        }
        return target.Get();
    }

private:
    Value Present() {
        Target* found = Find();
        return found ? Read(*found) : Value{};
    }
    void Set(UITweener::Method method) { this->method = method; }
    void Set(UITweener::Style style) { this->style = style; }
    void Set(const Curve& curve) { this->animationCurve = curve; }
    void Set(float delay) { this->delay = delay; }
    void Set(std::same_as<bool> auto) = delete; // would convert to a delay
    void Set(const UITweener::OnFinished& action) { this->onFinished += action; }
};

// A tweener whose value is a plain `Property`.
template <class T, class P, class Base = UITweener>
class TweenProperty : public TweenFromTo<T, typename P::Target, typename P::Value, Base> {
protected:
    typename P::Value Read(typename P::Target& target) const override { return P::Get(target); }
    void Write(typename P::Target& target, const typename P::Value& value) override { P::Set(target, value); }
};

} // namespace library
