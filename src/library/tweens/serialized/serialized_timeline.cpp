/*
 * Turns a stored list of elements into a playable timeline on first request and keeps the result
 * until it is invalidated. `timeline` looks at the building flag, then at the cache, and only then
 * runs `Build`, which hands the stored records themselves to the builder instead of copies. A
 * change to the list therefore shows up only after `invalidate`.
 */
#include "library/tweens/serialized/serialized_timeline.h"

#include "engine/basics/console.h"
#include "engine/basics/scoped_value.h"
#include "engine/objects/copy.h"

namespace library {

FIELDS(SerializedTweenTimelineV2::Element, NoBase, _startsAt, _timelineChannelIdx, _element)
FIELDS(SerializedTweenTimelineV2, NoBase, _elements)

static void LogError(const std::string& message, const Object* parent) {
    const auto* component = dynamic_cast<const Component*>(parent);
    std::string name = component ? component->Host().Name() : parent ? parent->Description() : "none";
    Console::Write(Severity::Error, message + " Parent=" + name, parent);
}

void SerializedTweenTimelineV2::Element::endTime(float seconds) {
    // Moves the end and keeps the start: with a start of 2, an end of 5 asks for a duration of 3.
    if (_element) _element->trySetDuration(seconds - _startsAt);
}

SerializedTweenTimelineV2::Element SerializedTweenTimelineV2::Element::deepClone() const {
    auto copy = std::static_pointer_cast<ISerializedTweenTimelineElementBase>(CopyRun().Copy(_element));
    return {_startsAt, _timelineChannelIdx, copy};
}

std::shared_ptr<TweenTimeline> SerializedTweenTimelineV2::timeline(const Object* parent) {
    // Checked before the cache, so an element that asks for this timeline during its own build
    // gets an empty one instead of recursing without end.
    if (_building.value) {
        LogError("Cyclical timeline building was detected.", parent);
        return TweenTimeline::empty();
    }
    if (_timeline.value) return _timeline.value;
    ScopedValue building(_building.value, true);
    return _timeline.value = Build(parent);
}

std::shared_ptr<TweenTimeline> SerializedTweenTimelineV2::Build(const Object* parent) const {
    TweenTimeline::Builder builder;
    for (const Element& element : _elements) {
        // `isValid` has to come first, since it is what rules out a null element before
        // `isCyclical` is called on it.
        if (element.isValid() && !element._element->isCyclical())
            builder.insert(element._startsAt, element._element->toTimelineElement());
        else
            LogError("Element in animation is invalid. Skipping broken element.", parent);
    }
    return builder.build();
}

} // namespace library
