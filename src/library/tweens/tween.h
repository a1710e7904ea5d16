#pragma once

#include "library/tweens/eases.h"
#include "library/tweens/tween_callback.h"
#include "library/values/equality.h"
#include "library/values/text.h"

namespace library {

// Describes how a value goes from a start to an end. It has no target and no start time.
//
//     Tween<float> fade(1, 0, false, Eases::quadOut, TweenOps::float_, 0.5f);
//
// A relative tween is an increment: it is added to the current value, so that several can move that at once.
template <class A = void>
class Tween;

template <>
class Tween<void> {
public:
    template <class A>
    static constexpr typename Tween<A>::Ops ops(A (*lerp)(A, A, float), A (*diff)(A, A)) {
        return {lerp, diff};
    }
    static std::shared_ptr<TweenCallback> callback(Action<TweenCallback::Event> action) {
        return TweenCallback::a(std::move(action));
    }
};

// Logs a negative duration and returns 0 for it.
float ValidTweenDuration(float seconds);

template <class A>
class Tween {
public:
    using Lerp = A (*)(A start, A end, float t);
    using Diff = A (*)(A a, A b); // returns the change from b to a
    struct Ops {
        Lerp lerp;
        Diff diff;

        bool operator==(const Ops&) const = default;
        int32_t GetHashCode() const { return CombineHashes(HashOf(lerp), HashOf(diff)); }
    };

    Tween(A start, A end, bool isRelative, Ease ease, Ops ops, float duration)
        : start(start)
        , end(end)
        , isRelative(isRelative)
        , ease(std::move(ease))
        , ops(ops)
        , duration(ValidTweenDuration(duration)) {}

    const A start, end;
    const bool isRelative;
    const Ease ease;
    const Ops ops;
    const float duration; // seconds

    Lerp lerp() const { return ops.lerp; }
    Diff diff() const { return ops.diff; }

    // Returns the value `time` seconds after the start. Extrapolates before the start and after the end, as far as the
    // ease does.
    A evalAt(float time) const { return duration == 0 ? end : ops.lerp(start, end, ease(time / duration)); }

    // Returns the value to write for a time step, or the increment if the tween is relative.
    A eval(float previousTimePassed, float timePassed, bool playingForwards) const {
        if (duration == 0 && !playingForwards) return isRelative ? ops.diff(start, end) : start;
        if (duration == 0 || !isRelative) return evalAt(timePassed);
        return ops.diff(evalAt(timePassed), evalAt(previousTimePassed));
    }

    std::string ToString() const {
        return "Tween[from " + ToText(start) + " to " + ToText(end) + " over " + ToText(duration) + "s]";
    }
};

// The interpolation and difference operations for each type.
namespace TweenOps {

template <class A>
A Between(A start, A end, float t) {
    return Lerp(start, end, t);
}
template <class A>
A Change(A a, A b) {
    return a - b;
}
// For types without operators: N has the static functions `add`, `subtract` and `multiply`, the last by a float.
template <class A, class N>
constexpr typename Tween<A>::Ops fromNumeric() {
    return {[](A start, A end, float t) { return N::add(start, N::multiply(N::subtract(end, start), t)); },
            [](A a, A b) { return N::subtract(a, b); }};
}

inline constexpr Tween<float>::Ops float_{Between<float>, Change<float>};
inline constexpr Tween<Vector2>::Ops vector2{Between<Vector2>, Change<Vector2>};
inline constexpr Tween<Vector3>::Ops vector3{Between<Vector3>, Change<Vector3>};
inline constexpr Tween<Color>::Ops color{Between<Color>, Change<Color>};
extern const Tween<Quaternion>::Ops quaternion;
extern const Tween<int32_t>::Ops intRounded, intFloored, intCeiled; // halves are rounded to the even number

template <class A>
Tween<A> tween(const typename Tween<A>::Ops& ops, A start, A end, bool isRelative, Ease ease, float duration) {
    return Tween<A>(start, end, isRelative, std::move(ease), ops, duration);
}

} // namespace TweenOps

} // namespace library
