/*
 * Turns lists of element components into a `TweenTimeline` and caches it. `Build` walks the list
 * once, derives each start time from the entry before and inserts that element's parts there. A
 * reference element asks another timeline for its result, so building and invalidating can recurse
 * through several components; `m_Busy` marks the timelines being visited.
 */
#include "library/tweens/serialized/glido_timeline.h"

#include "engine/objects/scene_object.h"
#include "library/values/impossible_case.h"
#include "library/values/text.h"

namespace library {

using Element = SerializedTweenTimeline::Element;

FIELDS(Element, NoBase, _title, _at, _timeOffset, NonEmpty(_element))
FIELDS(SerializedTweenTimeline, NoBase, _elements)
FIELDS(GlidoTimeline, Component, _timeline)
FIELDS(TimelineReference, Component, NonEmpty(_timeline))
FIELDS(Callback_EngineEvent, Component, _invokeOn, _onEvent)

float Element::at(float lastElementTime, float lastElementDuration) const {
    switch (_at) {
    // After an element at 2 s that lasts 3 s, an offset of -0.5 gives 2 + 3 - 0.5 = 4.5 s.
    case At::AfterLastElement: return lastElementTime + lastElementDuration + _timeOffset;
    case At::WithLastElement: return lastElementTime + _timeOffset;
    case At::SpecificTime: return _timeOffset;
    }
    throw ImpossibleCaseError(_at);
}

void Element::invalidate() const {
    if (_element) _element->invalidate();
}

std::string Element::ToString() const {
    std::string offset = (_timeOffset > 0 ? " + " : " - ") + ToText(std::abs(_timeOffset)) + "s";
    std::string time =
        _at == At::SpecificTime ? "@ " + ToText(_timeOffset) + "s" : ToText(_at) + (_timeOffset == 0 ? "" : offset);
    return (_title.empty() ? "" : _title + " | ") + time + ": " + (_element ? _element->ToString() : "");
}

std::shared_ptr<TweenTimeline> SerializedTweenTimeline::timeline() {
    if (_timeline.value) return _timeline.value;
    // A set flag means that this timeline is already being visited. The throw sits outside the
    // `try`, so the flag is left to the outer call, which clears it as the error passes through.
    if (std::exchange(m_Busy.value, true)) throw ArgumentError("a timeline contains itself");
    try {
        _timeline.value = Build();
    } catch (...) {
        m_Busy.value = false;
        throw;
    }
    m_Busy.value = false;
    return _timeline.value;
}

std::shared_ptr<TweenTimeline> SerializedTweenTimeline::Build() const {
    auto builder = TweenTimeline::builder();
    float time = 0, duration = 0;
    for (const Element& element : _elements) {
        time = element.at(time, duration);
        for (const TweenTimeline::Element& part : element._element->elements()) builder.insert(time, part);
        // Both values describe the previous list entry, not the latest end so far. If A lasts 2 s
        // and B, placed with it, lasts 1 s, then a C placed after the last element starts at 1 s,
        // not 2 s.
        duration = element._element->duration();
    }
    return builder.build();
}

void SerializedTweenTimeline::invalidate() {
    // Meeting the same timeline again just ends the round here; unlike in building, a ring is no
    // error.
    if (std::exchange(m_Busy.value, true)) return;
    _timeline.value = nullptr;
    for (const Element& element : _elements) element.invalidate();
    m_Busy.value = false;
}

void TimelineReference::invalidate() {
    if (_timeline) _timeline->invalidate();
}

bool SerializedTweenCallback::shouldInvoke(InvokeOn invokeOn, bool playingForwards) {
    switch (invokeOn) {
    case InvokeOn::Both: return true;
    case InvokeOn::Forward: return playingForwards;
    case InvokeOn::Backward: return !playingForwards;
    }
    throw Exception("Unknown value for InvokeOn: " + ToText(invokeOn));
}

std::vector<TweenTimeline::Element> SerializedTweenCallback::elements() {
    if (!_callback) _callback = createCallback();
    return {_callback};
}

std::shared_ptr<TweenCallback> Callback_EngineEvent::createCallback() {
    // The reference is tested at each call, as the callback can outlive the component.
    return TweenCallback::a([self = Ref(this)](TweenCallback::Event event) {
        if (self && shouldInvoke(self->_invokeOn, event.playingForwards)) self->_onEvent();
    });
}

std::string Callback_EngineEvent::ToString() const { return "Engine Event @ " + ToText(_invokeOn); }

COMPONENTS(GlidoTimeline, TimelineReference, Callback_EngineEvent)

} // namespace library
