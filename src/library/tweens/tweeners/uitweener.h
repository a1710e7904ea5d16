#pragma once

#include "engine/basics/enum_names.h"
#include "engine/basics/event.h"
#include "engine/objects/component_class.h"
#include "engine/objects/scene_object.h"
#include "engine/records/curve.h"
#include "library/tweens/tweeners/ignore_time_scale.h"

namespace library {

// Base class of components that each tween one property of their object while they are enabled. Set them up in a scene,
// or start them from code:
//
//     TweenLocalScale::Begin(button, 0.1f, small, UITweener::Method::EaseOut);
//
// Prefer a timeline for a motion that has several parts or is synchronized with others.
class UITweener : public IgnoreTimeScale {
public:
    enum class Method : int32_t { Linear, EaseIn, EaseOut, EaseInOut, BounceIn, BounceOut };
    enum class Style : int32_t { Once, Loop, PingPong };
    using OnFinished = Action<>;

    Event<> onFinished;    // raised each time a non-repeating play finishes
    OnFinished onMaxValue; // called once, when the eased progress reaches 0.95
    Method method = Method::Linear;
    Style style = Style::Once;
    Curve animationCurve = EvenCurve(); // applied after the method; ignored if it has no keys
    bool ignoreTimeScale = true;        // uses real time
    float delay = 0;                    // seconds, each time it is enabled
    float duration = 1;                 // seconds
    bool steeperCurves = false;
    Ref<SceneObject> eventReceiver;
    std::string callWhenFinished; // operation of `eventReceiver` to call with the tweener when it finishes

    // Returns the progress per second, negative when playing backwards. Changing the duration resets it to forwards.
    float amountPerDelta();
    float tweenFactor() const { return mFactor; }
    int direction() const { return mAmountPerDelta < 0 ? -1 : 1; }

    // Returns the object's T, added if needed, ready to play forwards once. Keeps its method, delay and clock.
    template <class T>
    static T& Begin(SceneObject& sceneObject, float duration) {
        T& tweener = sceneObject.GetOrAdd<T>();
        tweener.Restart(duration);
        return tweener;
    }
    // Plays from the current progress.
    void Play(bool forward);
    // Reverses the direction, or starts playing.
    void Toggle();
    // Jumps to the start of the current direction, and continues from there if it is enabled.
    void Reset();
    // Applies the state at that progress, from 0 to 1.
    void Sample(float factor, bool isFinished);
    // Works like `Sample`, but doesn't apply the easing method.
    void ApplyPosition(float factor);
    // The default steepness overshoots a little before the first rebound.
    static float BounceLogic(float x, float firstSteepness = 7.5685f);

    void DisableStep() override { mStarted = false; }
    void FirstFrameStep() override { FrameStep(); } // so the first frame takes two steps
    void FrameStep() override;
    void Fields(FieldList& list) override;

protected:
    static constexpr float BounceSteepness = 7.5625f;

    virtual float Bounce(float x) const { return BounceLogic(x); }
    // Jumps to the end immediately, with all the effects of finishing.
    void GoToEnd();
    // `factor` is 0 at the start and 1 at the end; some methods and curves overshoot.
    virtual void OnUpdate(float factor, bool isFinished) = 0;

private:
    static Curve EvenCurve();
    void Restart(float seconds);
    float Eased(float factor) const;
    void TurnAtEnds();
    void Arrive();

    bool mStarted = false;
    double mStartTime = 0;
    float mDuration = 0; // the duration that `mAmountPerDelta` was computed for
    float mAmountPerDelta = 1;
    float mFactor = 0;
};
ENUM_NAMES(UITweener::Method, Linear, EaseIn, EaseOut, EaseInOut, BounceIn, BounceOut)
ENUM_NAMES(UITweener::Style, Once, Loop, PingPong)

// When disabled, resets all tweeners of its object to their start, ready to play again.
class ResetTween final : public Component {
public:
    void DisableStep() override;
};

} // namespace library
