/*
 * Turns the successive touches of one finger into hover, press, drag and click notifications.
 * `Take` first looks up what lies under the finger, preferring elements to colliders, and updates
 * the hover. Going down then picks the receivers of press, click and drag by walking up the
 * ancestors, so they may be three different objects. Sliding beyond the tap distance starts a
 * drag, and lifting closes whatever is still open.
 */
#include "engine/interface/finger.h"

#include "engine/interface/collider_touches.h"
#include "engine/interface/element_search.h"
#include "engine/interface/interface.h"
#include "engine/objects/world.h"
#include "engine/touch/touches.h"
#include "engine/window/screen.h"

namespace engine {

template <class Handler>
static void Dispatch(const Ref<SceneObject>& object, void (Handler::*what)(const Pointer&), const Pointer& pointer) {
    if (object) Notify<Handler>(*object, [&](Handler& handler) { (handler.*what)(pointer); });
}

static SceneObject* TargetAt(Vector2 pixels, SceneObject* element) {
    return element ? element : ColliderTouches::ObjectAt(pixels);
}

void Finger::Take(const Touch& touch) {
    if (touch.phase == TouchPhase::Began) {
        *this = {};
        m_Pointer = {touch.finger, touch.position, {}, touch.position};
    }
    m_Pointer.delta = touch.position - m_Pointer.position;
    m_Pointer.position = touch.position;
    bool cancelled = touch.phase == TouchPhase::Cancelled;
    m_Element = cancelled ? nullptr : ElementAt(touch.position);
    // A cancelled touch has no target, so `Hover` sends OnExit to the object that was hovered.
    m_Target = cancelled ? nullptr : TargetAt(touch.position, m_Element.Get());
    Hover();
    if (touch.phase == TouchPhase::Began) return Down();
    Drag();
    if (touch.phase == TouchPhase::Ended || touch.phase == TouchPhase::Cancelled) Lift(cancelled);
}

void Finger::ForgetIfLifted() {
    if (m_Lifted) *this = {};
}

void Finger::Hover() {
    SceneObject* now = NearestWith<TakesHover>(m_Target.Get());
    if (m_Hovered == now) return;
    Ref<SceneObject> left = std::exchange(m_Hovered, now);
    Dispatch(left, &TakesHover::OnExit, m_Pointer);
    Dispatch(m_Hovered, &TakesHover::OnEnter, m_Pointer);
}

void Finger::Down() {
    m_Holds = bool(m_Element);
    m_Pressed = NearestWith<TakesPress>(m_Target.Get());
    m_Clicks = NearestWith<TakesClick>(m_Target.Get());
    m_Dragged = NearestWith<TakesDrag>(m_Target.Get());
    Interface::Select(m_Holds ? m_Clicks : nullptr);
    Dispatch(m_Pressed, &TakesPress::OnDown, m_Pointer);
    Dispatch(m_Dragged, &TakesDrag::OnPotentialDrag, m_Pointer);
}

// Compares the receivers, not the elements hit, so moving from a button's text to its icon still
// counts as the same button.
bool Finger::Clicks(Vector2 position) const {
    return m_Clicks == NearestWith<TakesClick>(TargetAt(position, ElementAt(position)));
}

bool Finger::IsTap() const {
    return Distance(m_Pointer.start, m_Pointer.position) <= TapSlide * Screen::PixelsPerMillimetre();
}

void Finger::Drag() {
    if (!m_Dragged || m_Pointer.delta == Vector2()) return;
    if (!m_Drags) {
        if (IsTap()) return;
        m_Drags = true;
        // A drag takes the press and the click away from other objects, but an object that takes
        // the drag as well keeps them.
        if (m_Clicks != m_Dragged) m_Clicks = nullptr;
        if (m_Pressed != m_Dragged) Dispatch(std::exchange(m_Pressed, nullptr), &TakesPress::OnUp, m_Pointer);
        Dispatch(m_Dragged, &TakesDrag::OnBeginDrag, m_Pointer);
    }
    Dispatch(m_Dragged, &TakesDrag::OnDrag, m_Pointer);
}

void Finger::Lift(bool cancelled) {
    m_Lifted = true;
    // Decided before OnUp, whose handlers may move or hide elements. A tap that slides 3 mm off a
    // button's edge still clicks, provided that the button is still topmost where the finger went
    // down.
    bool clicks = m_Clicks && !cancelled && (Clicks(m_Pointer.position) || (IsTap() && Clicks(m_Pointer.start)));
    Dispatch(m_Pressed, &TakesPress::OnUp, m_Pointer);
    if (clicks) Dispatch(m_Clicks, &TakesClick::OnClick, m_Pointer);
    if (m_Drags) Dispatch(m_Dragged, &TakesDrag::OnEndDrag, m_Pointer);
    m_Element = m_Target = nullptr;
    Hover();
}

} // namespace engine
