#pragma once

#include "engine/basics/event.h"
#include "engine/interface/pointer.h"
#include "engine/interface/rectangle.h"

namespace engine {

// Moves a content rectangle inside a viewport, by finger or mouse wheel. The content is a child of the viewport, which
// needs a `Mask`; some graphic on or below the view must take touches. Content that fits is aligned by its pivot.
class ScrollView : public Component, public TakesDrag, public TakesWheel {
public:
    static constexpr int Order = -10; // glides before the late steps of components that follow its position

    Ref<Rectangle> m_Content;
    Ref<Rectangle> m_Viewport; // null: its own rectangle
    bool m_Horizontal = false, m_Vertical = true;
    bool m_Glides = true; // keeps moving after the finger lifts
    // Optional handles that show which part is visible. Each moves within its parent, the track, which is
    // deactivated while the content fits.
    Ref<Rectangle> m_HorizontalBar, m_VerticalBar;
    // Raised with the normalized position after every movement, and when content or viewport change their size.
    Event<Vector2> m_Changed;

    Rectangle& Viewport() const;
    bool Scrolls(Axis axis) const { return axis == Axis::Horizontal ? m_Horizontal : m_Vertical; }

    // From 0 to 1: x is 0 at the left end, y is 1 at the top. Content that fits reads as (0, 1). The setters first
    // run pending layouts.
    Vector2 NormalizedPosition() const;
    void SetNormalizedPosition(Vector2 position);
    float NormalizedAlong(Axis axis) const;
    void SetNormalizedAlong(Axis axis, float position);
    void StopGliding() { m_Velocity = {}; }

    void OnPotentialDrag(const Pointer&) override { StopGliding(); }
    void OnDrag(const Pointer& pointer) override;
    void OnEndDrag(const Pointer& pointer) override;
    void OnWheel(Vector2 notches) override;

    void CreationStep() override;
    void EnableStep() override;
    void DisableStep() override;
    void LateFrameStep() override;
    void Fields(FieldList&) override;
    void Operations(OperationList&) override;

    // Adapts all enabled views to new sizes. The frame loop calls this after the layouts.
    static void SettleAll();

private:
    Rect ContentArea() const; // in the viewport's space
    float Overflow(Axis axis) const;
    float Offset(Axis axis) const;
    void SetOffset(Axis axis, float offset);
    void MoveBy(Vector2 distance);
    void Settle();
    void NotifyIfChanged();
    void ShowBar(Axis axis, const Ref<Rectangle>& bar) const;

    int m_Finger = -1; // the one that moved the content last and is still down
    bool m_MovedInThisFrame = false;
    Vector2 m_Dragged;  // in this frame
    Vector2 m_Velocity; // viewport units a second

    // As of the last notification.
    Rect m_KnownContent, m_KnownViewport;
    Vector2 m_KnownPosition;
};

} // namespace engine
