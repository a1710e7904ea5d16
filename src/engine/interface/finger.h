#pragma once

#include "engine/basics/ref.h"
#include "engine/interface/pointer.h"

namespace engine {

class SceneObject;
struct Touch;

// Tracks one finger on the interface, from down to up. Fingers are independent, so a resting finger doesn't block the
// others.
class Finger {
public:
    // How far a young player's tap may slide, in physical millimetres. A longer movement is a drag.
    static constexpr float TapSlide = 5;

    void Take(const Touch& touch);
    // Resets a lifted finger. Call once the frame in which it was lifted is over.
    void ForgetIfLifted();

    // Returns whether it went down on an element. Still true in the frame in which it is lifted.
    bool Holds() const { return m_Holds; }
    bool IsOverElement() const { return bool(m_Element); }
    Vector2 Start() const { return m_Pointer.start; }

private:
    void Down();
    void Hover();
    void Drag();
    void Lift(bool cancelled);
    bool IsTap() const;
    bool Clicks(Vector2 position) const; // whether the pressed element is still topmost there

    Pointer m_Pointer;
    bool m_Holds = false, m_Lifted = false, m_Drags = false;
    Ref<SceneObject> m_Element; // currently under the finger
    Ref<SceneObject> m_Target;  // the same, or else the object of a collider that takes touches
    Ref<SceneObject> m_Hovered; // was notified of the hover
    Ref<SceneObject> m_Pressed; // gets OnUp
    Ref<SceneObject> m_Clicks;  // the click candidate
    Ref<SceneObject> m_Dragged; // the drag candidate or target
};

} // namespace engine
