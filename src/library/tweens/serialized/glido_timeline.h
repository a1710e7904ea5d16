#pragma once

#include "engine/objects/component.h"
#include "engine/objects/operations.h"
#include "library/tweens/serialized/serialized_ease.h"
#include "library/tweens/tween_timeline.h"

namespace library {

// The first generation of timelines in data: each element is a component, placed relative to the one before it. They
// have no player of their own; hand `timeline().timeline()` to a `TweenManager`. New data uses `GlidoManagerV2`.

// Base class of the elements. The tweeners are in tweener_components.h.
class SerializedTweenTimelineElement : public Component, public Invalidatable {
public:
    virtual float duration() = 0; // seconds
    virtual std::vector<TweenTimeline::Element> elements() = 0;
    virtual std::string ToString() const { return Description(); }

    void EditedStep() override { invalidate(); }
};

class SerializedTweenTimeline final : public Invalidatable {
public:
    struct Element {
        enum class At : uint8_t { AfterLastElement, WithLastElement, SpecificTime };

        std::string _title;
        At _at = At::AfterLastElement;
        float _timeOffset = 0; // seconds; may be negative
        Ref<SerializedTweenTimelineElement> _element;

        // Returns the time at which it starts.
        float at(float lastElementTime, float lastElementDuration) const;
        void invalidate() const;
        std::string timeOffsetDescription() const { return _at == At::SpecificTime ? "Time" : "Time Offset"; }
        std::string ToString() const;
        void Fields(FieldList& list);
    };

    std::vector<Element> _elements;

    // Returns the cached timeline, or builds it. Throws if it contains itself.
    std::shared_ptr<TweenTimeline> timeline();
    void invalidate() override;
    void Fields(FieldList& list);

private:
    std::shared_ptr<TweenTimeline> Build() const;

    Transient<std::shared_ptr<TweenTimeline>> _timeline;
    Transient<bool> m_Busy; // building or invalidating: finds a ring of references
};
ENUM_NAMES(SerializedTweenTimeline::Element::At, AfterLastElement, WithLastElement, SpecificTime)

class GlidoTimeline final : public Component, public Invalidatable {
public:
    SerializedTweenTimeline& timeline() { return _timeline; }
    void invalidate() override { _timeline.invalidate(); }

    void EditedStep() override { invalidate(); }
    void Fields(FieldList&) override;

private:
    SerializedTweenTimeline _timeline;
};

// Embeds another timeline.
class TimelineReference final : public SerializedTweenTimelineElement {
public:
    Ref<GlidoTimeline> _timeline;

    float duration() override { return _timeline->timeline().timeline()->duration(); }
    std::vector<TweenTimeline::Element> elements() override { return {_timeline->timeline().timeline()}; }
    void invalidate() override;
    void Fields(FieldList&) override;
};

class SerializedTweenCallback : public SerializedTweenTimelineElement {
public:
    enum class InvokeOn : uint8_t { Both, Forward, Backward }; // stored in another order than `CallbackBase`'s

    static bool shouldInvoke(InvokeOn invokeOn, bool playingForwards);

    float duration() override { return 0; }
    std::vector<TweenTimeline::Element> elements() override;
    void invalidate() override { _callback = nullptr; }

protected:
    virtual std::shared_ptr<TweenCallback> createCallback() = 0;

private:
    std::shared_ptr<TweenCallback> _callback;
};
ENUM_NAMES(SerializedTweenCallback::InvokeOn, Both, Forward, Backward)

// Makes calls that are listed in data when the timeline passes it.
class Callback_EngineEvent final : public SerializedTweenCallback {
public:
    InvokeOn _invokeOn = InvokeOn::Both;
    WiredCalls _onEvent;

    std::string ToString() const override;
    void Fields(FieldList&) override;

private:
    std::shared_ptr<TweenCallback> createCallback() override;
};

} // namespace library
