#pragma once

#include "layers.h"

#include <memory>

namespace library {

// How the time of an element went on, in seconds since its start.
struct TweenMove {
    float previousTimePassed; // below 0 when the element began meanwhile
    float timePassed;
    bool playingForwards;
    // Not set while rewinding: increments must be neither undone nor repeated.
    bool applyEffectsForRelativeTweens;
    bool exitTween = false; // leads beyond the element's end, or back before its start
    bool isReset = false;   // everything is put to its start or end at once: callbacks may decline to take part
};

// What can show how it is at a time, whatever was before.
class IApplyStateAt {
public:
    virtual ~IApplyStateAt() = default;
    virtual void applyStateAt(float time) = 0;
};

// Anything that can stand on a timeline: a tweener, a callback, another timeline. Timelines share their elements.
class TweenTimelineElement {
public:
    virtual ~TweenTimelineElement() = default;

    virtual float duration() const = 0; // seconds
    virtual void setRelativeTimePassed(const TweenMove& move) = 0;
    // Null for what has no state, as a callback.
    virtual IApplyStateAt* asApplyStateAt() { return nullptr; }
};

} // namespace library
