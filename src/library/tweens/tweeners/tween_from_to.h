#pragma once

#include "engine/data/fields.h"
#include "engine/maths/shapes.h"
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

// A tweener of one value. `T` is the deriving class, `Target` the component that has the value, or a scene object.
template <class T, class Target, class Value, class Base = UITweener>
class TweenFromTo : public Base {
public:
    // A class declares these anew where it differs.
    static constexpr const char* FieldNames = "from, to, mTrans"; // what data calls the three below
    static constexpr bool GoesBeyond = false;                     // follows its easing beyond `from` and `to`
    static constexpr bool EndsInBegin = true; // when it is begun without a duration; otherwise in its next step

    Value from{}, to{};
    Ref<Target> target; // of its own object, unless data gives another. Without one nothing happens

    // From one value to the other, or from the present one. What else is to be set follows in any order: a method, a
    // style, a curve, seconds to wait before, an action for the end.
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
        if (Target* found = Find()) Write(*found, Mixed(from, to, T::GoesBeyond ? factor : Clamp01(factor)));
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

// One whose value is a plain property.
template <class T, class P, class Base = UITweener>
class TweenProperty : public TweenFromTo<T, typename P::Target, typename P::Value, Base> {
protected:
    typename P::Value Read(typename P::Target& target) const override { return P::Get(target); }
    void Write(typename P::Target& target, const typename P::Value& value) override { P::Set(target, value); }
};

} // namespace library
