#pragma once

#include "engine/records/archive.h"
#include "library/tweens/tween_timeline.h"
#include "library/values/transient.h"

namespace library {

// A tweener or a callback in the data of a `GlidoManagerV2`. The stored record is itself the timeline's element.
class ISerializedTweenTimelineElementBase : public Data,
                                            public TweenTimelineElement,
                                            public std::enable_shared_from_this<ISerializedTweenTimelineElementBase> {
public:
    TweenTimeline::Element toTimelineElement() { return shared_from_this(); }
    // Does nothing if the duration is fixed.
    virtual void trySetDuration(float /*seconds*/) {}
    virtual Object* getTarget() const = 0;
    // Returns true if it has all the targets that it needs.
    virtual bool isValid() const { return getTarget(); }
    // Returns true if it plays a timeline that is being built now, and so would contain itself.
    virtual bool isCyclical() const { return false; }
    // Returns the colour that stands for its kind in tools.
    virtual Color editorColor() const { return {}; }
};

class ISerializedTweenTimelineElement : public ISerializedTweenTimelineElementBase {};
class ISerializedTweenTimelineCallback : public ISerializedTweenTimelineElementBase {};

// A list of elements with their start times, and the `TweenTimeline` built from it.
class SerializedTweenTimelineV2 {
public:
    struct Element {
        float _startsAt = 0;             // seconds from the timeline's start
        int32_t _timelineChannelIdx = 0; // a row for tools; playing ignores it
        std::shared_ptr<ISerializedTweenTimelineElementBase> _element;

        float startsAt() const { return _startsAt; }
        const auto& element() const { return _element; }
        bool isValid() const { return _element && _element->isValid(); }
        float endTime() const { return _element ? _startsAt + _element->duration() : 0; }
        void endTime(float seconds);
        Element deepClone() const;
        void Fields(FieldList& list);
    };

    // Call `invalidate` after adding, removing or moving elements, or changing a duration.
    std::vector<Element>& elements() { return _elements; }
    // Returns the cached timeline, or builds it. Logs and skips invalid elements, naming `parent`, which may be null.
    std::shared_ptr<TweenTimeline> timeline(const Object* parent);
    void invalidate() { _timeline.value = nullptr; }
    bool buildingTimeline() const { return _building.value; }

    void Fields(FieldList& list);

private:
    std::shared_ptr<TweenTimeline> Build(const Object* parent) const;

    std::vector<Element> _elements;
    Transient<std::shared_ptr<TweenTimeline>> _timeline;
    Transient<bool> _building;
};

} // namespace library
