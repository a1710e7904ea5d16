#pragma once

#include "engine/maths/axis.h"
#include "engine/maths/shapes.h"
#include "engine/objects/component.h"

#include <array>

namespace engine {

// Positions an interface element relative to its parent's rectangle, whatever size that has. Anchors go from 0, 0 at
// the parent's lower left corner to 1, 1 at its upper right one. With equal anchors it has a fixed size; with different
// ones it stretches.
//
// The object's local position and the anchored position are the same point, measured from the parent's pivot and from
// the anchors. In scene files "at" is the anchored position:
//
//     { "name": "Home", "at": [-64, 64],
//       "components": { "Rectangle": { "m_AnchorMin": [1, 0], "m_AnchorMax": [1, 0], "m_SizeDelta": [96, 96] } } }
//
// It keeps that position under a new parent, so reparent elements with `Keep::Local`.
class Rectangle final : public Component {
public:
    Vector2 AnchorMin() const { return m_AnchorMin; }
    Vector2 AnchorMax() const { return m_AnchorMax; }
    Vector2 Pivot() const { return m_Pivot; }         // the origin of position, rotation and scale, 0 to 1
    Vector2 SizeDelta() const { return m_SizeDelta; } // its size minus the distance between its anchors
    void SetAnchorMin(Vector2 anchor);
    void SetAnchorMax(Vector2 anchor);
    void SetPivot(Vector2 pivot);
    void SetSizeDelta(Vector2 size);

    // The pivot's offset from its reference point between the anchors. z is that of the local position.
    Vector2 AnchoredPosition() const { return AnchoredPosition3D().XY(); }
    Vector3 AnchoredPosition3D() const;
    void SetAnchoredPosition(Vector2 position);
    void SetAnchoredPosition3D(Vector3 position);

    // The offsets of the lower left and upper right corners from their anchors.
    Vector2 OffsetMin() const;
    Vector2 OffsetMax() const;
    void SetOffsetMin(Vector2 offset);
    void SetOffsetMax(Vector2 offset);

    Vector2 Size() const;
    void SetSize(Vector2 size) { SetWidth(size.x), SetHeight(size.y); } // keeps the anchors
    void SetWidth(float width);
    void SetHeight(float height);
    void SetSize(Axis axis, float size) { axis == Axis::Horizontal ? SetWidth(size) : SetHeight(size); }

    // Returns the rectangle in local space, relative to the pivot.
    Rect Area() const;
    // Returns the corners: lower left, upper left, upper right, lower right.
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
    // The anchors' reference point at the last placement, relative to the parent's pivot. Listed as a field only so
    // that copies get it.
    Vector2 m_PlacedFrom;
    Rect m_PlacedArea;
};

// For components that follow the size of their object's rectangle. Notified immediately after each change.
class TakesResize {
public:
    virtual ~TakesResize() = default;
    virtual void OnResize() = 0;
};

} // namespace engine
