#pragma once

#include "engine/maths/vectors.h"

namespace engine {

// A finger as elements are told of it. Positions are pixels from the lower left of the screen.
struct Pointer {
    int finger = 0; // 0 to 9; the mouse, of which only the first button counts, is finger 0
    Vector2 position;
    Vector2 delta; // moved since it was told last
    Vector2 start; // where it came down
};

// What components implement to be told of fingers on the interface. A finger is told to the nearest object that has a
// working component for the matter: the topmost element under the finger, or one above that in the tree. There, all
// such components are told, in their order.

class TakesPress {
public:
    virtual ~TakesPress() = default;
    virtual void OnDown(const Pointer&) = 0;
    // Follows each down, wherever the finger is lifted; also when a drag takes the finger over and when the system ends
    // the touch.
    virtual void OnUp(const Pointer&) = 0;
};

// The finger came over the element, or down on it; a finger that is lifted leaves.
class TakesHover {
public:
    virtual ~TakesHover() = default;
    virtual void OnEnter(const Pointer&) = 0;
    virtual void OnExit(const Pointer&) = 0;
};

// Lifted over the element that it came down on, after the up. What lay between doesn't matter, unless a drag was taken
// by another object.
class TakesClick {
public:
    virtual ~TakesClick() = default;
    virtual void OnClick(const Pointer&) = 0;
};

// A drag begins when the finger has moved further than a small child's tap slides.
class TakesDrag {
public:
    virtual ~TakesDrag() = default;
    virtual void OnPotentialDrag(const Pointer&) {} // came down: it may become a drag
    virtual void OnBeginDrag(const Pointer&) {}
    virtual void OnDrag(const Pointer&) = 0; // each movement from the beginning on
    virtual void OnEndDrag(const Pointer&) {}
};

// The mouse wheel was turned over the element. Positive notches scroll up or to the right.
class TakesWheel {
public:
    virtual ~TakesWheel() = default;
    virtual void OnWheel(Vector2 notches) = 0;
};

} // namespace engine
