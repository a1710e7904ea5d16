#include "engine/interface/scroll_view.h"

#include "engine/basics/time.h"
#include "engine/interface/canvas.h"
#include "engine/interface/layout.h"
#include "engine/objects/world.h"

namespace engine {

FIELDS(ScrollView, Component, m_Content, m_Viewport, m_Horizontal, m_Vertical, m_Glides, m_HorizontalBar, m_VerticalBar)
OPERATIONS(ScrollView, Component, NormalizedAlong)

namespace {

constexpr float VelocitySmoothingSeconds = 0.05f;
constexpr float SpeedLeftAfterASecond = 0.1f;
constexpr float MinSpeed = 10;       // viewport units a second
constexpr float WheelStep = 80;      // viewport units a notch
constexpr float MinBarShare = 0.1f;  // of its track
constexpr float MinOverflow = 0.01f; // viewport units; less is a rounding error

Refs<ScrollView> g_Enabled;

} // namespace

Rectangle& ScrollView::Viewport() const { return m_Viewport ? *m_Viewport : Host().GetOrAdd<Rectangle>(); }

// ---- position

// Avoids world space: a popup that is scaled to 0 must keep its position.
Rect ScrollView::ContentArea() const {
    const SceneObject& content = m_Content->Host();
    Rect area = m_Content->Area();
    Vector3 corner = content.LocalPosition() + Scaled(area.Min(), content.LocalScale());
    Vector3 size = Scaled(area.Size(), content.LocalScale());
    return {corner.x, corner.y, size.x, size.y};
}

float ScrollView::Overflow(Axis axis) const { return Along(ContentArea().Size() - Viewport().Size(), axis); }

// Returns how much of the content lies to the left of the viewport, or below it.
float ScrollView::Offset(Axis axis) const { return Along(Viewport().Area().Min() - ContentArea().Min(), axis); }

void ScrollView::SetOffset(Axis axis, float offset) {
    float overflow = Overflow(axis);
    float allowed = overflow > 0 ? std::clamp(offset, 0.0f, overflow) : overflow * Along(m_Content->Pivot(), axis);
    if (allowed != offset) m_Velocity = WithAlong(m_Velocity, axis, 0);
    float distance = Offset(axis) - allowed;
    if (std::abs(distance) < MinOverflow) return;
    m_Content->Host().SetLocalPosition(m_Content->Host().LocalPosition() + WithAlong({}, axis, distance));
}

float ScrollView::NormalizedAlong(Axis axis) const {
    if (!m_Content || Overflow(axis) < MinOverflow) return axis == Axis::Vertical ? 1 : 0;
    return Clamp01(Offset(axis) / Overflow(axis));
}

Vector2 ScrollView::NormalizedPosition() const {
    return {NormalizedAlong(Axis::Horizontal), NormalizedAlong(Axis::Vertical)};
}

void ScrollView::SetNormalizedAlong(Axis axis, float position) {
    if (!m_Content) return;
    Layout::RebuildMarked();
    SetOffset(axis, position * Overflow(axis));
    m_Velocity = WithAlong(m_Velocity, axis, 0);
    NotifyIfChanged();
}

void ScrollView::SetNormalizedPosition(Vector2 position) {
    for (Axis axis : BothAxes) SetNormalizedAlong(axis, Along(position, axis));
}

void ScrollView::MoveBy(Vector2 distance) {
    if (!m_Content) return;
    for (Axis axis : BothAxes)
        if (Scrolls(axis)) SetOffset(axis, Offset(axis) - Along(distance, axis));
    NotifyIfChanged();
}

// ---- input

// Any finger that moves takes the content over, but two that move together must not move it twice as far.
void ScrollView::OnDrag(const Pointer& pointer) {
    const Canvas* canvas = Canvas::Above(Host());
    if (!canvas || std::exchange(m_MovedInThisFrame, true)) return;
    m_Finger = pointer.finger;
    Vector3 moved = canvas->FromScreen(pointer.position) - canvas->FromScreen(pointer.position - pointer.delta);
    m_Dragged = Viewport().Host().ToLocal().Direction(moved).XY();
    MoveBy(m_Dragged);
}

void ScrollView::OnEndDrag(const Pointer& pointer) {
    if (pointer.finger == m_Finger) m_Finger = -1;
}

// Most wheels have one direction only, so it also serves a view that scrolls sideways.
void ScrollView::OnWheel(Vector2 notches) {
    StopGliding();
    MoveBy((m_Vertical ? -notches : Vector2{notches.y - notches.x, 0}) * WheelStep);
}

void ScrollView::LateFrameStep() {
    Vector2 dragged = std::exchange(m_Dragged, {});
    m_MovedInThisFrame = false;
    float seconds = Time::UnscaledDelta();
    if (!m_Glides || seconds <= 0) return;
    if (m_Finger >= 0) {
        m_Velocity = Lerp(m_Velocity, dragged / seconds, Clamp01(seconds / VelocitySmoothingSeconds));
    } else if (m_Velocity.Length() > MinSpeed) {
        m_Velocity *= std::pow(SpeedLeftAfterASecond, seconds);
        MoveBy(m_Velocity * seconds);
    }
}

// ---- following sizes

void ScrollView::SettleAll() {
    for (Ref<ScrollView> view : Refs<ScrollView>(g_Enabled))
        if (view && view->m_Content) World::Guard(*view, [&view] { view->Settle(); });
}

// In a resized window the text breaks differently, and the reader must stay at the same place in it. Content that
// only grows stays where it is.
void ScrollView::Settle() {
    if (ContentArea() == m_KnownContent && Viewport().Area() == m_KnownViewport) return;
    bool resized = Viewport().Size() != m_KnownViewport.Size();
    for (Axis axis : BothAxes) {
        if (!Scrolls(axis)) continue;
        bool overflowed = m_KnownViewport != Rect() && Along(m_KnownContent.Size() - m_KnownViewport.Size(), axis) > 0;
        SetOffset(axis, resized && overflowed ? Along(m_KnownPosition, axis) * Overflow(axis) : Offset(axis));
    }
    NotifyIfChanged();
}

void ScrollView::NotifyIfChanged() {
    if (ContentArea() == m_KnownContent && Viewport().Area() == m_KnownViewport) return;
    m_KnownContent = ContentArea();
    m_KnownViewport = Viewport().Area();
    m_KnownPosition = NormalizedPosition();
    ShowBar(Axis::Horizontal, m_HorizontalBar);
    ShowBar(Axis::Vertical, m_VerticalBar);
    m_Changed(m_KnownPosition);
}

void ScrollView::ShowBar(Axis axis, const Ref<Rectangle>& bar) const {
    if (!bar) return;
    bool needed = Overflow(axis) >= MinOverflow;
    if (SceneObject* track = bar->Host().Parent(); track && track->ActiveSelf() != needed) track->SetActive(needed);
    if (!needed) return;
    float share = std::max(Along(Viewport().Size(), axis) / Along(ContentArea().Size(), axis), MinBarShare);
    float start = NormalizedAlong(axis) * (1 - share);
    bar->SetAnchorMin(WithAlong(bar->AnchorMin(), axis, start));
    bar->SetAnchorMax(WithAlong(bar->AnchorMax(), axis, start + share));
}

void ScrollView::CreationStep() { Host().GetOrAdd<Rectangle>(); }
void ScrollView::EnableStep() { g_Enabled.push_back(this); }

void ScrollView::DisableStep() {
    g_Enabled.Remove(this);
    m_Finger = -1;
    StopGliding();
}

COMPONENTS(ScrollView)

} // namespace engine
