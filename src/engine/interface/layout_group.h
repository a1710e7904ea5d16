#pragma once

#include "engine/interface/layout_component.h"

#include <array>

namespace engine {

// In units of the canvas.
struct Padding {
    float left = 0, right = 0, top = 0, bottom = 0;

    float Leading(Axis axis) const { return axis == Axis::Horizontal ? left : top; }
    float Total(Axis axis) const { return axis == Axis::Horizontal ? left + right : top + bottom; }
    void Fields(FieldList& list);
};

enum class ChildAlignment {
    UpperLeft,
    UpperCenter,
    UpperRight,
    MiddleLeft,
    MiddleCenter,
    MiddleRight,
    LowerLeft,
    LowerCenter,
    LowerRight
};
ENUM_NAMES(ChildAlignment, UpperLeft, UpperCenter, UpperRight, MiddleLeft, MiddleCenter, MiddleRight, LowerLeft,
           LowerCenter, LowerRight)

// Base class of the components that arrange their object's children. Positions count from the upper left corner.
class LayoutGroup : public LayoutComponent, public ILayoutElement, public ILayoutGroup {
public:
    Padding m_Padding;
    ChildAlignment m_Alignment = ChildAlignment::UpperLeft;

    void CalculateLayoutInput(Axis axis) final;
    LayoutSize GetLayoutSize(Axis axis) const final { return m_Sizes[static_cast<size_t>(axis)]; }
    void ChildrenChangedStep() override { MarkLayout(); }
    void Fields(FieldList&) override;

protected:
    // Returns the size that the children need, without the padding.
    virtual LayoutSize Measure(Axis axis) const = 0;

    // Returns the rectangles of the active children that don't ignore the layout.
    const Refs<Rectangle>& Children() const { return m_Children; }
    // Returns the group's size without the padding.
    float InnerSize(Axis axis) const;
    // Returns where a block of that size begins when it is aligned inside the padding.
    float StartOffset(Axis axis, float size) const;
    // Returns 0, 0.5 or 1: how much of the unused space lies before the children.
    float AlignmentFraction(Axis axis) const;
    // Anchors the child to the group's left or upper edge, and sets its distance from there and its size.
    static void Place(Rectangle& child, Axis axis, float position, float size);

private:
    Refs<Rectangle> m_Children;
    std::array<LayoutSize, 2> m_Sizes;
};

// Puts its children in a row or a column. Each gets its least size, then its preferred one as far as there is room,
// then its flexible share of the rest.
class LineLayoutGroup : public LayoutGroup {
public:
    float m_Spacing = 0;
    bool m_SetsWidth = true, m_SetsHeight = true;         // false: the children keep their own
    bool m_ExpandsWidth = false, m_ExpandsHeight = false; // true: every child is flexible

    void SetLayout(Axis axis) override;
    void Fields(FieldList&) override;

protected:
    virtual Axis Direction() const = 0;
    LayoutSize Measure(Axis axis) const override;

private:
    bool Sets(Axis axis) const { return axis == Axis::Horizontal ? m_SetsWidth : m_SetsHeight; }
    LayoutSize SizeOf(const Rectangle& child, Axis axis) const;
    void PlaceInCell(Rectangle& child, Axis axis, float position, float cell) const;
    void SetAlongLine(Axis axis);
    void SetAcrossLine(Axis axis);
};

class HorizontalLayoutGroup final : public LineLayoutGroup {
    Axis Direction() const override { return Axis::Horizontal; }
};

class VerticalLayoutGroup final : public LineLayoutGroup {
    Axis Direction() const override { return Axis::Vertical; }
};

} // namespace engine
