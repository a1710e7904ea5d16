/*
 * Builds timelines and passes each change of their time on to their elements. A builder collects
 * effects with start and end times, and `build` sorts them. `setTimePassed` clamps the time and
 * drops moves of no length; `setRelativeTimePassed` then visits the effects in start order, or in
 * reverse order when playing backwards, and `MoveEffect` converts the move to the element's own
 * time. The current time and last direction persist between moves, and decide whether an edge was
 * already applied. A reversed timeline keeps no time of its own but mirrors each call to the
 * original.
 */
#include "library/tweens/tween_timeline.h"

#include <algorithm>
#include <ranges>

namespace library {

using Builder = TweenTimeline::Builder;

Builder& Builder::insert(float at, Element element) {
    insert2(at, std::move(element));
    return *this;
}

Builder& Builder::insert(float at, Element element, float& elementEndsAt) {
    elementEndsAt = insert2(at, std::move(element));
    return *this;
}

Builder& Builder::insert(float at, Action<TweenCallback::Event> callback) {
    return insert(at, TweenCallback::a(std::move(callback)));
}

float Builder::insert2(float at, Element element) {
    // Read before the element is moved from. An element of 0.25 s inserted at 0.5 ends at 0.75,
    // and extends the total only if that was shorter.
    float endsAt = at + element->duration();
    effects.push_back({at, endsAt, std::move(element)});
    totalDuration = std::max(totalDuration, endsAt);
    return endsAt;
}

Builder& Builder::append(Element element, float& elementEndsAt) {
    return insert(totalDuration, std::move(element), elementEndsAt);
}

std::shared_ptr<TweenTimeline> Builder::build() const {
    // Sorts a copy, so the builder can be extended and built again. The stable sort keeps effects
    // with equal start times in the order of insertion.
    std::vector<Effect> sorted = effects;
    std::ranges::stable_sort(sorted, {}, &Effect::startsAt);
    return std::make_shared<TweenTimeline>(totalDuration, std::move(sorted));
}

TweenTimeline::TweenTimeline(float duration, std::vector<Effect> effects)
    : effects(std::move(effects))
    , _duration(duration) {}

std::shared_ptr<TweenTimeline> TweenTimeline::empty() { return Builder().build(); }

std::shared_ptr<TweenTimeline> TweenTimeline::single(Element element, float delay) {
    return Builder().insert(delay, std::move(element)).build();
}

void TweenTimeline::setTimePassed(float timePassed, bool applyEffectsForRelativeTweens) {
    float now = std::clamp(timePassed, 0.0f, _duration), before = _timePassed;
    if (now != before) setRelativeTimePassed({before, now, before <= now, applyEffectsForRelativeTweens});
}

void TweenTimeline::setRelativeTimePassed(const TweenMove& move) {
    // Stored before the elements move, so a callback that reads the timeline's time sees the new
    // one.
    _timePassed = std::clamp(move.timePassed, 0.0f, _duration);
    // A move of no length still matters if the direction has turned: `MoveEffect` sends one to a
    // nested timeline whose exit edge must be applied again.
    if (_timePassed == move.previousTimePassed && move.playingForwards == _lastDirectionWasForwards) return;
    if (move.playingForwards)
        for (const Effect& effect : effects) MoveEffect(effect, move);
    else
        for (const Effect& effect : effects | std::views::reverse) MoveEffect(effect, move);
    // Updated last, because `MoveEffect` compares the new direction with the previous one.
    _lastDirectionWasForwards = move.playingForwards;
}

// Skips a move that starts exactly at the effect's exit edge: the previous move has already applied that edge, unless
// it went in the other direction.
void TweenTimeline::MoveEffect(const Effect& effect, const TweenMove& move) const {
    bool forwards = move.playingForwards;
    auto isBefore = [forwards](float a, float b) { return forwards ? a < b : a > b; };
    float entered = forwards ? effect.startsAt : effect.endsAt;
    float left = forwards ? effect.endsAt : effect.startsAt;
    if (isBefore(move.timePassed, entered) || isBefore(left, move.previousTimePassed)) return;

    bool beginsAtEdge = left == move.previousTimePassed;
    if (beginsAtEdge && forwards == _lastDirectionWasForwards) return;

    // Take an effect from 1 to 2, played forwards. A move from 0.5 to 1.5 becomes -0.5 to 0.5 in
    // its own time. The next, from 1.5 to 2.5, becomes 0.5 to 1 with `exitTween` set, as the end
    // is held at the edge.
    float edge = forwards ? effect.duration : 0;
    TweenMove own = move;
    own.exitTween = isBefore(left, move.timePassed);
    own.previousTimePassed = beginsAtEdge ? edge : effect.relativize(move.previousTimePassed);
    own.timePassed = beginsAtEdge || own.exitTween ? edge : effect.relativize(move.timePassed);
    effect.element->setRelativeTimePassed(own);
}

// Leaves the current time alone. Both ends are inclusive, so where one effect ends as another
// starts, both apply, and the later one in the list has the last word.
void TweenTimeline::applyStateAt(float time) {
    for (const Effect& effect : effects)
        if (effect.startsAt <= time && time <= effect.endsAt)
            if (IApplyStateAt* state = effect.element->asApplyStateAt()) state->applyStateAt(effect.relativize(time));
}

// With a duration of 3, a forward move from 0.5 to 1 reaches the original as a backward move from
// 2.5 to 2. The other flags pass through unchanged.
void TweenTimelineReversed::setRelativeTimePassed(const TweenMove& move) {
    TweenMove turned = move;
    turned.previousTimePassed = Turned(move.previousTimePassed);
    turned.timePassed = Turned(move.timePassed);
    turned.playingForwards = !move.playingForwards;
    original->setRelativeTimePassed(turned);
}

void TweenTimeLineExts::update(ITweenTimeline& tl, float deltaTime) {
    // A negative delta moves the timeline backwards.
    if (deltaTime != 0) tl.setTimePassed(tl.timePassed() + deltaTime);
}

std::shared_ptr<ITweenTimeline> TweenTimeLineExts::reversed(const std::shared_ptr<ITweenTimeline>& tl) {
    auto view = std::dynamic_pointer_cast<TweenTimelineReversed>(tl);
    return view ? view->original : std::make_shared<TweenTimelineReversed>(tl);
}

void TweenTimeLineExts::resetAllElementsToStart(ITweenTimeline& tl) {
    // Gives the end as the previous time, whatever the current time is, so that elements not yet
    // reached are moved too. The timeline is then at 0.
    tl.setRelativeTimePassed({.previousTimePassed = tl.duration(),
                              .timePassed = 0,
                              .playingForwards = false,
                              .applyEffectsForRelativeTweens = false,
                              .isReset = true});
}

void TweenTimeLineExts::resetAllElementsToEnd(ITweenTimeline& tl) {
    tl.setRelativeTimePassed({.previousTimePassed = 0,
                              .timePassed = tl.duration(),
                              .playingForwards = true,
                              .applyEffectsForRelativeTweens = false,
                              .isReset = true});
}

Builder TweenTimeLineExts::singleBuilder(TweenTimeline::Element element) {
    // `append` returns a reference to the temporary builder, which is copied into the result
    // before the temporary is destroyed.
    return Builder().append(std::move(element));
}

std::shared_ptr<TweenTimeline> TweenTimeLineExts::single(TweenTimeline::Element element) {
    return TweenTimeline::single(std::move(element), 0);
}

} // namespace library
