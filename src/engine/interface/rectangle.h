#pragma once

#include "engine/maths/axis.h"
#include "engine/maths/shapes.h"
#include "engine/objects/component.h"

#include <array>

namespace engine {

// The place of an element of the interface: how its edges hang in the rectangle of the parent, whatever size that has.
// Anchors go from 0, 0 at the parent's lower left corner to 1, 1 at its upper right one. Between equal anchors it has a
// size of its own; between different ones it stretches.
//
// The object's local position and the anchored position are one and the same place, counted from the parent's pivot and
// from the anchors. In scene files "at" is the anchored position:
//
//     { "name": "Home", "at": [-64, 64],
//       "components": { "Rectangle": { "m_AnchorMin": [1, 0], "m_AnchorMax": [1, 0], "m_SizeDelta": [96, 96] } } }
//
// It keeps that position below another parent, so elements move there with `Keep::Local`.
class Rectangle final : public Component {
public:
    Vector2 AnchorMin() const { return m_AnchorMin; }
    Vector2 AnchorMax() const { return m_AnchorMax; }
    Vector2 Pivot() const { return m_Pivot; }         // the point of it that is placed, turned and scaled about, 0 to 1
    Vector2 SizeDelta() const { return m_SizeDelta; } // how much larger it is than the space between its anchors
    void SetAnchorMin(Vector2 anchor);
    void SetAnchorMax(Vector2 anchor);
    void SetPivot(Vector2 pivot);
    void SetSizeDelta(Vector2 size);

    // Of the pivot, from its place among the anchors. The depth is that of the local position.
    Vector2 AnchoredPosition() const { return AnchoredPosition3D().XY(); }
    Vector3 AnchoredPosition3D() const;
    void SetAnchoredPosition(Vector2 position);
    void SetAnchoredPosition3D(Vector3 position);

    // From the lower left anchor to that corner, and from the upper right one to that.
    Vector2 OffsetMin() const;
    Vector2 OffsetMax() const;
    void SetOffsetMin(Vector2 offset);
    void SetOffsetMax(Vector2 offset);

    Vector2 Size() const;
    void SetSize(Vector2 size) { SetWidth(size.x), SetHeight(size.y); } // its anchors stay
    void SetWidth(float width);
    void SetHeight(float height);
    void SetSize(Axis axis, float size) { axis == Axis::Horizontal ? SetWidth(size) : SetHeight(size); }

    // As the object itself counts, from its pivot.
    Rect Area() const;
    // Lower left, upper left, upper right, lower right.
    std::array<Vector3, 4> WorldCorners() const;

    void CreationStep() override { Place(); }
    void EnableStep() override;
    void DisableStep() override;
    void ChildrenChangedStep() override { PlaceChildren(); }
    void EditedStep() override { Place(); }
    void Fields(FieldList&) override;

private:
    Vector2 ParentSize() const;
    Vector2 AnchorPoint() const;
    void Place();
    void PlaceChildren() const;

    Vector2 m_AnchorMin{0.5f, 0.5f}, m_AnchorMax{0.5f, 0.5f}, m_Pivot{0.5f, 0.5f}, m_SizeDelta{100, 100};
    // Where an anchored position of zero lay when it was placed last, from the parent's pivot. Listed among the fields
    // only so that copies know it, too.
    Vector2 m_PlacedFrom;
    Rect m_PlacedArea;
};

// For components that follow the size of their object's rectangle. Told after each change, at once.
class TakesResize {
public:
    virtual ~TakesResize() = default;
    virtual void OnResize() = 0;
};

} // namespace engine
