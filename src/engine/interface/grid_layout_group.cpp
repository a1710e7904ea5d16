#include "engine/interface/grid_layout_group.h"

#include "engine/interface/rectangle.h"
#include "engine/objects/scene_object.h"

#include <climits>

namespace engine {

FIELDS(GridLayoutGroup, LayoutGroup, m_StartCorner, m_StartAxis, m_CellSize, m_Spacing, m_Constraint, m_ConstraintCount)

namespace {

constexpr float FitTolerance = 0.001f; // canvas units: a cell that fits exactly must not be lost to rounding

int LinesFor(int cells, int perLine) { return cells > 0 ? (cells - 1) / perLine + 1 : 0; }

} // namespace

// Returns the number of columns or rows that the constraint or the available space allows; at least 1.
int GridLayoutGroup::CellCount(Axis axis) const {
    if (m_Constraint == GridConstraint::Flexible) {
        float spacing = Along(m_Spacing, axis), step = Along(m_CellSize, axis) + spacing;
        return step <= 0 ? INT_MAX : std::max(1, ToInt(std::floor((InnerSize(axis) + spacing + FitTolerance) / step)));
    }
    int fixed = std::max(1, m_ConstraintCount);
    bool isFixed = (m_Constraint == GridConstraint::FixedColumnCount) == (axis == Axis::Horizontal);
    return isFixed ? fixed : std::max(1, LinesFor(ChildCount(), fixed));
}

float GridLayoutGroup::LengthOf(int cells, Axis axis) const {
    float spacing = Along(m_Spacing, axis);
    return cells > 0 ? static_cast<float>(cells) * (Along(m_CellSize, axis) + spacing) - spacing : 0;
}

// A flexible grid prefers to be square, and is as high as the width that it gets requires.
LayoutSize GridLayoutGroup::Measure(Axis axis) const {
    bool flexible = m_Constraint == GridConstraint::Flexible;
    if (flexible && axis == Axis::Horizontal)
        return {LengthOf(1, axis), LengthOf(ToInt(std::ceil(std::sqrt(ChildCount()))), axis)};
    float length = LengthOf(flexible ? LinesFor(ChildCount(), CellCount(Axis::Horizontal)) : CellCount(axis), axis);
    return {length, length};
}

// The cells depend on both of the grid's sizes, so the horizontal pass only sets the children's widths.
void GridLayoutGroup::SetLayout(Axis axis) {
    if (axis == Axis::Horizontal) {
        for (Ref<Rectangle> child : Children()) child->SetWidth(m_CellSize.x);
        return;
    }
    if (Children().empty()) return;
    Axis across = OtherAxis(m_StartAxis);
    int perLine = std::min(CellCount(m_StartAxis), ChildCount()), lines = LinesFor(ChildCount(), perLine);
    int linesUsed = std::min(CellCount(across), lines);
    for (int i = 0; Ref<Rectangle> child : Children()) {
        int line = i / perLine;
        bool alone = line == lines - 1 && AlignsLastLineAlone();
        PlaceInCell(*child, m_StartAxis, i++ % perLine, alone ? ChildCount() - line * perLine : perLine);
        PlaceInCell(*child, across, line, linesUsed);
    }
}

// Places the child as number `index`, counted from the start corner, in an aligned block of `cells`.
void GridLayoutGroup::PlaceInCell(Rectangle& child, Axis axis, int index, int cells) const {
    int corner = static_cast<int>(m_StartCorner);
    bool reversed = axis == Axis::Horizontal ? corner % 2 : corner / 2;
    float size = Along(m_CellSize, axis), steps = static_cast<float>(reversed ? cells - 1 - index : index);
    Place(child, axis, StartOffset(axis, LengthOf(cells, axis)) + (size + Along(m_Spacing, axis)) * steps, size);
}

COMPONENTS(GridLayoutGroup)

} // namespace engine
