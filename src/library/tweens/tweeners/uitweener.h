#pragma once

#include "engine/basics/enum_names.h"
#include "engine/basics/event.h"
#include "engine/maths/curve.h"
#include "engine/objects/component_class.h"
#include "engine/objects/scene_object.h"
#include "library/tweens/tweeners/ignore_time_scale.h"

namespace library {

// The base of components that each move one thing of their object from one end to the other, for as long as they are
// enabled. Scenes set them up; code begins them:
//
//     TweenLocalScale::Begin(button, 0.1f, small, UITweener::Method::EaseOut);
//
// For what has several parts or moves with others, a timeline is the better tool.
class UITweener : public IgnoreTimeScale {
public:
    enum class Method : int32_t { Linear, EaseIn, EaseOut, EaseInOut, BounceIn, BounceOut };
    enum class Style : int32_t { Once, Loop, PingPong };
    using OnFinished = Action<>;

    Event<> onFinished;    // each time a play that isn't repeated arrives
    OnFinished onMaxValue; // once, when it is nearly there: at 0.95
    Method method = Method::Linear;
    Style style = Style::Once;
    Curve animationCurve = EvenCurve(); // shapes what the method made of the progress; none without keys
    bool ignoreTimeScale = true;        // goes by real time
    float delay = 0;                    // seconds, each time it is enabled
    float duration = 1;                 // seconds
    bool steeperCurves = false;
    int32_t tweenGroup = 0;
    Ref<SceneObject> eventReceiver;
    std::string callWhenFinished; // the operation of `eventReceiver` that is called when it arrives, with the tweener

    // Progress in a second, below 0 while it goes backwards. After the duration was changed it goes forwards.
    float amountPerDelta();
    float tweenFactor() const { return mFactor; }
    int direction() const { return mAmountPerDelta < 0 ? -1 : 1; }

    // The object's own T, made if need be, ready to go forwards once. Its method, delay and clock stay as they were.
    template <class T>
    static T& Begin(SceneObject& sceneObject, float duration) {
        T& tweener = sceneObject.GetOrAdd<T>();
        tweener.Restart(duration);
        return tweener;
    }
    // From where it is.
    void Play(bool forward);
    // Turns round, or begins.
    void Toggle();
    // Back to where the present direction begins, and on from there if it is enabled.
    void Reset();
    // Shows itself at that progress, from 0 to 1.
    void Sample(float factor, bool isFinished);
    // As `Sample`, without the method.
    void ApplyPosition(float factor);
    static float BounceLogic(float x);

    void DisableStep() override { mStarted = false; }
    void FirstFrameStep() override { FrameStep(); }
    void FrameStep() override;
    void Fields(FieldList& list) override;

protected:
    // At once, with all that belongs to arriving there.
    void GoToEnd();
    // 0 is the beginning and 1 the end; some methods and curves lead beyond.
    virtual void OnUpdate(float factor, bool isFinished) = 0;

private:
    static Curve EvenCurve();
    void Restart(float seconds);
    float Eased(float factor) const;
    void TurnAtEnds();
    void Arrive();

    bool mStarted = false;
    double mStartTime = 0;
    float mDuration = 0; // that `mAmountPerDelta` was made for
    float mAmountPerDelta = 1;
    float mFactor = 0;
};
ENUM_NAMES(UITweener::Method, Linear, EaseIn, EaseOut, EaseInOut, BounceIn, BounceOut)
ENUM_NAMES(UITweener::Style, Once, Loop, PingPong)

// Switched off, it puts all tweeners of its object back to their beginning, ready for the next time.
class ResetTween final : public Component {
public:
    void DisableStep() override;
};

} // namespace library
