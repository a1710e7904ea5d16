/*
 * Moves a progress value from 0 to 1 or back at a signed rate, whose sign is the direction of
 * play. Each frame step advances it, handles an end that was passed according to the style, then
 * eases it, runs it through the curve and hands the result to the derived class. Plays of style
 * `Once` finish in `Arrive`, which is also reached directly through `GoToEnd`.
 */
#include "library/tweens/tweeners/uitweener.h"

#include "engine/basics/time.h"
#include "engine/objects/component_class.h"
#include "engine/objects/operations.h"
#include "engine/records/fields.h"

#include <algorithm>
#include <cmath>

namespace library {

FIELDS(UITweener, IgnoreTimeScale, method, style, animationCurve, ignoreTimeScale, delay, duration, steeperCurves,
       eventReceiver, callWhenFinished)

Curve UITweener::EvenCurve() { return {{0, 0, 0, 1}, {1, 1, 1, 0}}; }

// Recomputes only when `duration` differs from the cached one, so a sign set by `Play` or `Toggle`
// lasts until then. A duration of 0.5 gives 2 per second.
float UITweener::amountPerDelta() {
    if (mDuration != duration) {
        mDuration = duration;
        mAmountPerDelta = duration > 0 ? 1 / duration : 1000;
    }
    return mAmountPerDelta;
}

void UITweener::Restart(float seconds) {
    mStarted = false;
    mFactor = 0;
    style = Style::Once;
    // The cached rate outlives a restart with an equal duration, so the sign of an earlier
    // backward play must go here.
    mAmountPerDelta = std::abs(mAmountPerDelta);
    duration = std::max(seconds, 0.001f);
    animationCurve = EvenCurve();
    eventReceiver = nullptr;
    callWhenFinished.clear();
    onFinished.Clear();
    SetEnabled(true);
}

void UITweener::Play(bool forward) {
    float amount = std::abs(amountPerDelta());
    mAmountPerDelta = forward ? amount : -amount;
    SetEnabled(true);
    // Steps at once, or starts counting the delay if this play has not started.
    FrameStep();
}

void UITweener::Toggle() {
    mAmountPerDelta = mFactor > 0 ? -amountPerDelta() : std::abs(amountPerDelta());
    SetEnabled(true);
}

void UITweener::Reset() {
    mStarted = false;
    // The start of a backward play is 1.
    mFactor = mAmountPerDelta < 0 ? 1 : 0;
    Sample(mFactor, false);
}

void UITweener::FrameStep() {
    float delta = ignoreTimeScale ? UpdateRealTimeDelta() : Time::Delta();
    double now = ignoreTimeScale ? realTime() : Time::Now();
    if (!mStarted) {
        mStarted = true;
        // The delay counts from the first step, not from the call that enabled the tweener.
        mStartTime = now + delay;
    }
    if (now < mStartTime) return;

    mFactor += amountPerDelta() * delta;
    bool isBeyond = mFactor < 0 || mFactor > 1;
    if (isBeyond && style == Style::Once) return Arrive();
    // 1.25 becomes 0.25, and -0.25 becomes 0.75 when playing backwards.
    if (isBeyond && style == Style::Loop) mFactor -= std::floor(mFactor);
    if (isBeyond && style == Style::PingPong) TurnAtEnds();
    Sample(mFactor, false);
}

// Reflects the part beyond the end: 1.25 becomes 0.75 and goes down, -0.25 becomes 0.25 and goes
// up.
void UITweener::TurnAtEnds() {
    float beyond = mFactor > 1 ? mFactor : -mFactor;
    beyond -= std::floor(beyond);
    mFactor = mFactor > 1 ? 1 - beyond : beyond;
    mAmountPerDelta = -mAmountPerDelta;
}

void UITweener::Arrive() {
    Event<> finished = onFinished; // a copy: a subscriber may start the next play, with new callbacks
    mFactor = Clamp01(mFactor);
    Sample(mFactor, true);
    if (eventReceiver && !callWhenFinished.empty()) eventReceiver->Send(callWhenFinished, this);
    // The receiver may have begun a new play, which puts the progress back to 0 with a positive
    // rate; the tweener then stays enabled.
    bool atEnd = mAmountPerDelta > 0 ? mFactor == 1 : mFactor == 0;
    if (atEnd) SetEnabled(false);
    // Comes last, so that a subscriber that enables the tweener again is not undone.
    finished();
}

void UITweener::GoToEnd() {
    mFactor = 1;
    Arrive();
}

void UITweener::Sample(float factor, bool isFinished) {
    float eased = Eased(Clamp01(factor));
    if (eased >= 0.95f && onMaxValue) std::exchange(onMaxValue, nullptr)(); // it may set the next one
    OnUpdate(animationCurve.Size() ? animationCurve.Evaluate(eased) : eased, isFinished);
}

void UITweener::ApplyPosition(float factor) {
    // Unlike `Sample`, this moves the progress itself, so a running play continues from here.
    mFactor = factor;
    OnUpdate(animationCurve.Size() ? animationCurve.Evaluate(factor) : factor, false);
}

// Halfway, `EaseIn` gives about 0.29, or 0.09 when steeper; `EaseOut` mirrors it with 0.71 and
// 0.91.
float UITweener::Eased(float v) const {
    switch (method) {
    case Method::EaseIn: {
        float eased = 1 - std::sin(Pi / 2 * (1 - v));
        return steeperCurves ? eased * eased : eased;
    }
    case Method::EaseOut: {
        float eased = std::sin(Pi / 2 * v);
        return steeperCurves ? 1 - (1 - eased) * (1 - eased) : eased;
    }
    case Method::EaseInOut: {
        float eased = v - std::sin(2 * Pi * v) / (2 * Pi);
        float fromMiddle = 2 * eased - 1, toEnd = 1 - std::abs(fromMiddle);
        return steeperCurves ? 0.5f + 0.5f * std::copysign(1 - toEnd * toEnd, fromMiddle) : eased;
    }
    case Method::BounceIn: return Bounce(v);
    case Method::BounceOut: return 1 - Bounce(1 - v);
    default: return v;
    }
}

// Four parabolas that meet near 1; the last three dip to 0.75, 0.9375 and 0.984375.
float UITweener::BounceLogic(float x, float firstSteepness) {
    auto bounce = [x](float middle, float lowest) { return BounceSteepness * (x - middle) * (x - middle) + lowest; };
    if (x < 0.363636f) return firstSteepness * x * x;
    if (x < 0.727272f) return bounce(0.545454f, 0.75f);
    if (x < 0.90909f) return bounce(0.818181f, 0.9375f);
    return bounce(0.9545454f, 0.984375f);
}

void ResetTween::DisableStep() {
    ForEach<UITweener>(In::Object, [](UITweener& tweener) {
        tweener.Reset();
        // A finished play has disabled its tweener, so resetting alone would not let it run again.
        tweener.SetEnabled(true);
    });
}

COMPONENTS(ResetTween)

} // namespace library
