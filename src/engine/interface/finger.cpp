#include "engine/interface/finger.h"

#include "engine/drawing/screen.h"
#include "engine/interface/element_search.h"
#include "engine/objects/world.h"
#include "engine/touch/touches.h"

namespace engine {

template <class Handler>
static void Tell(const Ref<SceneObject>& object, void (Handler::*what)(const Pointer&), const Pointer& pointer) {
    if (!object) return;
    object->ForEach<Handler>(In::Object, [&](Handler& handler) {
        auto& component = dynamic_cast<Component&>(handler);
        if (component.ActiveAndEnabled()) World::Guard(component, [&] { (handler.*what)(pointer); });
    });
}

void Finger::Take(const Touch& touch) {
    if (touch.phase == TouchPhase::Began) {
        *this = {};
        m_Pointer = {touch.finger, touch.position, {}, touch.position};
    }
    m_Pointer.delta = touch.position - m_Pointer.position;
    m_Pointer.position = touch.position;
    m_Element = touch.phase == TouchPhase::Cancelled ? nullptr : ElementAt(touch.position);
    Hover();
    if (touch.phase == TouchPhase::Began) return Down();
    Drag();
    if (touch.phase == TouchPhase::Ended || touch.phase == TouchPhase::Cancelled)
        Lift(touch.phase == TouchPhase::Cancelled);
}

void Finger::ForgetIfLifted() {
    if (m_Lifted) *this = {};
}

void Finger::Hover() {
    SceneObject* now = NearestWith<TakesHover>(m_Element.Get());
    if (m_Hovered == now) return;
    Ref<SceneObject> left = std::exchange(m_Hovered, now);
    Tell(left, &TakesHover::OnExit, m_Pointer);
    Tell(m_Hovered, &TakesHover::OnEnter, m_Pointer);
}

void Finger::Down() {
    m_Holds = bool(m_Element);
    m_Pressed = NearestWith<TakesPress>(m_Element.Get());
    m_Clicks = NearestWith<TakesClick>(m_Element.Get());
    m_Dragged = NearestWith<TakesDrag>(m_Element.Get());
    Tell(m_Pressed, &TakesPress::OnDown, m_Pointer);
    Tell(m_Dragged, &TakesDrag::OnPotentialDrag, m_Pointer);
}

bool Finger::Clicks(Vector2 position) const { return m_Clicks == NearestWith<TakesClick>(ElementAt(position)); }

bool Finger::IsTap() const {
    return Distance(m_Pointer.start, m_Pointer.position) <= TapSlide * Screen::PixelsPerMillimetre();
}

void Finger::Drag() {
    if (!m_Dragged || m_Pointer.delta == Vector2()) return;
    if (!m_Drags) {
        if (IsTap()) return;
        m_Drags = true;
        if (m_Clicks != m_Dragged) m_Clicks = nullptr;
        if (m_Pressed != m_Dragged) Tell(std::exchange(m_Pressed, nullptr), &TakesPress::OnUp, m_Pointer);
        Tell(m_Dragged, &TakesDrag::OnBeginDrag, m_Pointer);
    }
    Tell(m_Dragged, &TakesDrag::OnDrag, m_Pointer);
}

void Finger::Lift(bool cancelled) {
    m_Lifted = true;
    bool clicks = m_Clicks && !cancelled && (Clicks(m_Pointer.position) || (IsTap() && Clicks(m_Pointer.start)));
    Tell(m_Pressed, &TakesPress::OnUp, m_Pointer);
    if (clicks) Tell(m_Clicks, &TakesClick::OnClick, m_Pointer);
    if (m_Drags) Tell(m_Dragged, &TakesDrag::OnEndDrag, m_Pointer);
    m_Element = nullptr;
    Hover();
}

} // namespace engine
