#pragma once

#include "engine/interface/layout_group.h"

namespace engine {

enum class GridCorner { UpperLeft, UpperRight, LowerLeft, LowerRight };
ENUM_NAMES(GridCorner, UpperLeft, UpperRight, LowerLeft, LowerRight)

enum class GridConstraint { Flexible, FixedColumnCount, FixedRowCount };
ENUM_NAMES(GridConstraint, Flexible, FixedColumnCount, FixedRowCount)

// Puts its children into cells of one size, line by line.
class GridLayoutGroup : public LayoutGroup {
public:
    GridCorner m_StartCorner = GridCorner::UpperLeft;
    Axis m_StartAxis = Axis::Horizontal; // the direction of a line
    Vector2 m_CellSize{100, 100}, m_Spacing;
    GridConstraint m_Constraint = GridConstraint::Flexible;
    int m_ConstraintCount = 2;

    void SetLayout(Axis axis) override;
    void Fields(FieldList&) override;

protected:
    LayoutSize Measure(Axis axis) const override;
    // Returns true if a short last line is aligned by its own length, instead of staying in the columns of the others.
    virtual bool AlignsLastLineAlone() const { return false; }

private:
    int ChildCount() const { return static_cast<int>(Children().size()); }
    int CellCount(Axis axis) const;
    float LengthOf(int cells, Axis axis) const;
    void PlaceInCell(Rectangle& child, Axis axis, int index, int cells) const;
};

} // namespace engine
