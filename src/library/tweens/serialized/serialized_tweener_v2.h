#pragma once

#include "engine/records/fields.h"
#include "library/core/vector4.h"
#include "library/tweens/serialized/serialized_ease.h"
#include "library/tweens/serialized/serialized_timeline.h"
#include "library/values/percentage.h"

namespace library {

// The colours that stand for the kinds of tweeners in tools.
namespace TweenerColors {
inline constexpr Color cRotation{0, 1, 0, 1}, cColor{1, 0.5f, 0, 1}, cAlpha{0.25f, 0.75f, 1, 1};
inline constexpr Color cPosition{1, 235 / 255.0f, 4 / 255.0f, 1}, cScale{0.75f, 0.25f, 1, 1};
inline constexpr Color cAnchors{128 / 255.0f, 0, 0, 1}, cNested{254 / 255.0f, 130 / 255.0f, 48 / 255.0f, 1};
} // namespace TweenerColors

// How tweeners mix their values. Nothing is clamped, so eases may overshoot.
namespace TweenerValues {
template <class T>
T lerp(T start, T end, float t) {
    return t == 1 ? end : Lerp(start, end, t);
}
// Truncates toward zero.
inline int32_t lerp(int32_t start, int32_t end, float t) {
    return ToInt(Lerp(static_cast<float>(start), static_cast<float>(end), t));
}
inline Percentage lerp(Percentage start, Percentage end, float t) {
    return Percentage(lerp(start.value(), end.value(), t));
}
inline Quaternion lerp(Quaternion start, Quaternion end, float t) { return Slerp(start, end, t); }

template <class T>
T add(T a, T b) {
    return a + b;
}
template <class T>
T subtract(T a, T b) {
    return a - b;
}
inline Quaternion add(Quaternion a, Quaternion b) { return a * b; }
inline Quaternion subtract(Quaternion a, Quaternion b) { return a * b.Inverse(); }
} // namespace TweenerValues

// Base class of the tweeners of a `GlidoManagerV2`. What they write depends only on the time, never on the direction of
// play or on the target's earlier value.
template <class TObject>
class SerializedTweenerV2Base : public ISerializedTweenTimelineElement, public IApplyStateAt {
public:
    Ref<TObject> _target;

    const Ref<TObject>& target() const { return _target; }
    bool hasTarget() const { return bool(_target); }

    Object* getTarget() const override { return _target.Target(); }
    void setRelativeTimePassed(const TweenMove& move) override { applyStateAt(move.timePassed); }
    IApplyStateAt* asApplyStateAt() override { return this; }
    void Fields(FieldList& list) override { list("_target", {_target}); }
};

// Moves one value of the target from `_start` to `_end`. Those are values, or objects that `lerp` reads values from.
template <class TObject, class TValue, class TValueSource = TValue>
class SerializedTweenerV2 : public SerializedTweenerV2Base<TObject> {
public:
    TValueSource _start{}, _end{};
    float _duration = 1; // seconds; with 0 it applies the end value
    SerializedEaseV2 _ease;

    float duration() const override { return _duration; }
    void trySetDuration(float seconds) override { _duration = seconds; }
    // Does nothing once a target has been destroyed.
    void applyStateAt(float time) override {
        if (this->isValid()) set(lerp(_duration == 0 ? 1 : _ease.ease()(time / _duration)));
    }
    // Returns the target's present value, or the default value without a target.
    TValue current() const { return this->hasTarget() ? get() : TValue{}; }

    void Fields(FieldList& list) override {
        SerializedTweenerV2Base<TObject>::Fields(list);
        list("_start, _end, _duration, _ease", {_start, _end, _duration, _ease});
    }

protected:
    virtual TValue lerp(float percentage) const = 0;
    virtual TValue get() const = 0;
    virtual void set(const TValue& value) = 0;
};

// A tweener between two stored values.
template <class TObject, class TValue>
class SerializedValueTweener : public SerializedTweenerV2<TObject, TValue> {
protected:
    TValue lerp(float percentage) const override { return TweenerValues::lerp(this->_start, this->_end, percentage); }
};

template <class T>
using SerializedTweenerColor = SerializedValueTweener<T, Color>;
template <class T>
using SerializedTweenerFloat = SerializedValueTweener<T, float>;
template <class T>
using SerializedTweenerInt = SerializedValueTweener<T, int32_t>;
template <class T>
using SerializedTweenerPercentage = SerializedValueTweener<T, Percentage>;
template <class T>
using SerializedTweenerVector2 = SerializedValueTweener<T, Vector2>;
template <class T>
using SerializedTweenerVector3 = SerializedValueTweener<T, Vector3>;
template <class T>
using SerializedTweenerVector4 = SerializedValueTweener<T, Vector4>;

// A tweener without values, which does its work in `applyStateAt`.
template <class TObject>
class SerializedTweenerUnit : public SerializedTweenerV2Base<TObject> {
public:
    float _duration = 1; // seconds

    float duration() const override { return _duration; }
    void trySetDuration(float seconds) override { _duration = seconds; }
    void Fields(FieldList& list) override {
        SerializedTweenerV2Base<TObject>::Fields(list);
        list("_duration", {_duration});
    }
};

} // namespace library
