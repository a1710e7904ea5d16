#pragma once

#include "engine/interface/pointer.h"
#include "engine/objects/ref.h"

namespace engine {

class SceneObject;
struct Touch;

// One finger on the interface, from its coming down to its lifting. Fingers know nothing of each other, so that one
// which rests somewhere keeps no other from playing.
class Finger {
public:
    // A tap of a small child slides this far, in millimetres on the glass. What goes further is a drag.
    static constexpr float TapSlide = 5;

    void Take(const Touch& touch);
    // The frame in which it was lifted is over.
    void ForgetIfLifted();

    // Came down on an element; also in the frame in which it is lifted.
    bool Holds() const { return m_Holds; }
    bool IsOverElement() const { return bool(m_Element); }

private:
    void Down();
    void Hover();
    void Drag();
    void Lift(bool cancelled);
    bool IsTap() const;
    bool Clicks(Vector2 position) const; // what it came down on is still uppermost there

    Pointer m_Pointer;
    bool m_Holds = false, m_Lifted = false, m_Drags = false;
    Ref<SceneObject> m_Element; // under it now
    Ref<SceneObject> m_Target;  // the same, or else the object of a collider that takes touches
    Ref<SceneObject> m_Hovered; // has been told that it is
    Ref<SceneObject> m_Pressed; // waits for its up
    Ref<SceneObject> m_Clicks;  // would be clicked
    Ref<SceneObject> m_Dragged; // would take a drag, or does
};

} // namespace engine
