#pragma once

#include "library/tweens/tween_callback.h"
#include "library/values/option.h"

#include <initializer_list>
#include <vector>

namespace library {

// A timeline's current time, applied to all its elements. It doesn't advance by itself: a `TweenManager` plays it.
class ITweenTimeline : public TweenTimelineElement, public IApplyStateAt {
public:
    virtual float timePassed() const = 0;
    // Clamps the time between 0 and the duration, and calls the callbacks that it passes.
    virtual void setTimePassed(float timePassed, bool applyEffectsForRelativeTweens = true) = 0;
    IApplyStateAt* asApplyStateAt() override { return this; }
};

// A set of elements, each with its start time. Create it with a builder:
//
//     auto timeline = TweenTimeline::builder()
//                         .append(Tweener<>::tweenScaleRelative(door, wide, Eases::backOut, 0.3f))
//                         .appendDelay(0.2f)
//                         .append([](TweenCallback::Event) { Ring(); })
//                         .build();
class TweenTimeline final : public ITweenTimeline {
public:
    using Element = std::shared_ptr<TweenTimelineElement>;

    struct Effect {
        float startsAt, endsAt;
        Element element;
        float duration = element->duration(); // `endsAt - startsAt`, but for rounding

        float relativize(float t) const { return t == endsAt ? duration : t - startsAt; }
    };

    class Builder {
    public:
        static Builder create() { return {}; }

        // These insert an element at any time, in any order. `elementEndsAt` receives its end time.
        Builder& insert(float at, Element element);
        Builder& insert(float at, Element element, float& elementEndsAt);
        Builder& insert(float at, Action<TweenCallback::Event> callback);
        float insert2(float at, Element element);
        // These add an element at the current end.
        Builder& append(Element element) { return insert(totalDuration, std::move(element)); }
        Builder& append(Element element, float& elementEndsAt);
        Builder& append(Action<TweenCallback::Event> callback) { return insert(totalDuration, std::move(callback)); }
        Builder& append(const Option<Element>& element) { return element ? append(*element) : *this; }
        float append2(Element element) { return insert2(totalDuration, std::move(element)); }
        Builder& appendDelay(float seconds) {
            totalDuration += seconds;
            return *this;
        }

        std::shared_ptr<TweenTimeline> build() const;

        float totalDuration = 0;
        std::vector<Effect> effects;
    };

    // `effects` must be sorted by start time.
    TweenTimeline(float duration, std::vector<Effect> effects);
    const std::vector<Effect> effects;

    static std::shared_ptr<TweenTimeline> empty();
    static std::shared_ptr<TweenTimeline> single(Element element, float delay);
    static Builder builder() { return {}; }
    // These play the elements simultaneously, or in sequence.
    static Builder parallel(std::initializer_list<Element> elements) { return parallelEnumerable(elements); }
    static Builder sequential(std::initializer_list<Element> elements) { return sequentialEnumerable(elements); }
    template <class Elements>
    static Builder parallelEnumerable(const Elements& elements) {
        return withGrowingDelay(elements, 0);
    }
    template <class Elements>
    static Builder sequentialEnumerable(const Elements& elements) {
        Builder builder;
        for (auto&& element : elements) builder.append(element);
        return builder;
    }
    template <class Timelines>
    static Builder withGrowingDelay(const Timelines& timelines, float delayBetweenEach) {
        Builder builder;
        int i = 0;
        for (auto&& timeline : timelines) builder.insert(i++ * delayBetweenEach, timeline);
        return builder;
    }

    void setTimePassedToStart() { setTimePassed(0); }
    void setTimePassedToEnd() { setTimePassed(_duration); }
    void setTimePassedPercentage(float percentage) { setTimePassed(_duration * percentage); }
    float timePassedPercentage() const { return _duration == 0 ? 0 : _timePassed / _duration; }

    float timePassed() const override { return _timePassed; }
    void setTimePassed(float timePassed, bool applyEffectsForRelativeTweens = true) override;
    float duration() const override { return _duration; }
    void setRelativeTimePassed(const TweenMove& move) override;
    void applyStateAt(float time) override;

private:
    void MoveEffect(const Effect& effect, const TweenMove& move) const;

    const float _duration;
    float _timePassed = 0;
    bool _lastDirectionWasForwards = false;
};

// Plays another timeline backwards.
class TweenTimelineReversed final : public ITweenTimeline {
public:
    explicit TweenTimelineReversed(std::shared_ptr<ITweenTimeline> original)
        : original(std::move(original)) {}

    const std::shared_ptr<ITweenTimeline> original;

    float timePassed() const override { return Turned(original->timePassed()); }
    void setTimePassed(float timePassed, bool applyEffectsForRelativeTweens = true) override {
        original->setTimePassed(Turned(timePassed), applyEffectsForRelativeTweens);
    }
    float duration() const override { return original->duration(); }
    void setRelativeTimePassed(const TweenMove& move) override;
    void applyStateAt(float time) override { original->applyStateAt(Turned(time)); }

private:
    float Turned(float time) const { return duration() - time; }
};

inline namespace TweenTimeLineExts {

inline bool isAtZero(const ITweenTimeline& tl) { return tl.timePassed() == 0; }
inline bool isAtDuration(const ITweenTimeline& tl) { return tl.timePassed() == tl.duration(); }
void update(ITweenTimeline& tl, float deltaTime);

// Returns the reversed timeline. Reversing a reversed timeline returns the original.
std::shared_ptr<ITweenTimeline> reversed(const std::shared_ptr<ITweenTimeline>& tl);

// These skip callbacks and leave the current time unchanged.
inline void applyAtStart(ITweenTimeline& tl) { tl.applyStateAt(0); }
inline void applyAtEnd(ITweenTimeline& tl) { tl.applyStateAt(tl.duration()); }
// These move every element over its whole span in one step. Relative tweens have no effect; callbacks see `isReset`.
void resetAllElementsToStart(ITweenTimeline& tl);
void resetAllElementsToEnd(ITweenTimeline& tl);

TweenTimeline::Builder singleBuilder(TweenTimeline::Element element);
std::shared_ptr<TweenTimeline> single(TweenTimeline::Element element);

} // namespace TweenTimeLineExts

} // namespace library
