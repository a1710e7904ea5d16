#pragma once

#include "engine/maths/vectors.h"

namespace engine {

// A finger's state, passed to pointer handlers. Positions are pixels from the lower left of the screen.
struct Pointer {
    int finger = 0; // 0 to 9; the mouse, of which only the first button counts, is one as well
    Vector2 position;
    Vector2 delta; // since the last event
    Vector2 start; // where it went down
};

// Components implement these interfaces to receive pointer events. An event goes to the nearest object with an enabled
// handler for it: the topmost element under the finger, or an ancestor. All handlers on that object are called, in
// component order.

class TakesPress {
public:
    virtual ~TakesPress() = default;
    virtual void OnDown(const Pointer&) = 0;
    // Called after every `OnDown`, wherever the finger is lifted; also when a drag takes the finger over or the system
    // cancels the touch.
    virtual void OnUp(const Pointer&) = 0;
};

// A finger enters when it moves onto the element or goes down on it. Lifting it counts as leaving.
class TakesHover {
public:
    virtual ~TakesHover() = default;
    virtual void OnEnter(const Pointer&) = 0;
    virtual void OnExit(const Pointer&) = 0;
};

// A click follows `OnUp` if the finger is lifted over the element it went down on. Its path in between doesn't matter,
// unless another object took a drag.
class TakesClick {
public:
    virtual ~TakesClick() = default;
    virtual void OnClick(const Pointer&) = 0;
};

// A drag begins when the finger has moved further than `Finger::TapSlide`.
class TakesDrag {
public:
    virtual ~TakesDrag() = default;
    virtual void OnPotentialDrag(const Pointer&) {} // the finger went down and may start a drag
    virtual void OnBeginDrag(const Pointer&) {}
    virtual void OnDrag(const Pointer&) = 0; // every movement once the drag has begun
    virtual void OnEndDrag(const Pointer&) {}
};

// The mouse wheel was turned over the element. Positive notches scroll up or to the right.
class TakesWheel {
public:
    virtual ~TakesWheel() = default;
    virtual void OnWheel(Vector2 notches) = 0;
};

} // namespace engine
