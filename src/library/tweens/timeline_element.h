#pragma once

#include "layers.h"

#include <memory>

namespace library {

// One step of an element's time, in seconds since its start.
struct TweenMove {
    float previousTimePassed; // negative if the element started during this step
    float timePassed;
    bool playingForwards;
    // False while rewinding: increments must be neither undone nor repeated.
    bool applyEffectsForRelativeTweens;
    bool exitTween = false; // the step passes the element's end, or its start going backwards
    bool isReset = false;   // everything jumps to its start or end: callbacks may ignore this
};

// Interface for elements that can apply their state at any time, independent of earlier steps.
class IApplyStateAt {
public:
    virtual ~IApplyStateAt() = default;
    virtual void applyStateAt(float time) = 0;
};

// An element of a timeline: a tweener, a callback or another timeline. Timelines share ownership of their elements.
class TweenTimelineElement {
public:
    virtual ~TweenTimelineElement() = default;

    virtual float duration() const = 0; // seconds
    virtual void setRelativeTimePassed(const TweenMove& move) = 0;
    // Returns null for an element without state, such as a callback.
    virtual IApplyStateAt* asApplyStateAt() { return nullptr; }
};

} // namespace library
