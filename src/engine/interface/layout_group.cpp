/*
 * Measures an object's children and arranges them inside its padding, one axis at a time.
 * `CalculateLayoutInput` collects the children and stores their total with the padding, which
 * `GetLayoutSize` returns. `SetLayout` works from that list and total, so it has to run after it.
 * Along its direction a line group adds the children's sizes up and shares out the space; across
 * it, the largest child counts and each is placed on its own.
 */
#include "engine/interface/layout_group.h"

#include "engine/interface/rectangle.h"
#include "engine/objects/scene_object.h"

namespace engine {

FIELDS(Padding, NoBase, left, right, top, bottom)
FIELDS(LayoutGroup, LayoutComponent, m_Padding, m_Alignment)
FIELDS(LineLayoutGroup, LayoutGroup, m_Spacing, m_SetsWidth, m_SetsHeight, m_ExpandsWidth, m_ExpandsHeight)

static bool TakesPart(const SceneObject& child) {
    // `m_IgnoreLayout` counts only while its element is enabled.
    const auto* element = child.Get<LayoutElement>();
    return child.Active() && child.Get<Rectangle>() && !(element && element->Enabled() && element->m_IgnoreLayout);
}

void LayoutGroup::CalculateLayoutInput(Axis axis) {
    m_Children.clear();
    for (const SceneObject* child : Host().Children())
        if (TakesPart(*child)) m_Children.push_back(child->Get<Rectangle>());
    LayoutSize size = Measure(axis);
    // The flexible size gets no padding: it is a weight for sharing space, not a length.
    size.min += m_Padding.Total(axis);
    size.preferred += m_Padding.Total(axis);
    m_Sizes[static_cast<size_t>(axis)] = size;
}

float LayoutGroup::InnerSize(Axis axis) const { return Along(OwnRectangle().Size(), axis) - m_Padding.Total(axis); }

float LayoutGroup::StartOffset(Axis axis, float size) const {
    // With an inner size of 100, a centred block of 40 begins 30 after the padding.
    return m_Padding.Leading(axis) + (InnerSize(axis) - size) * AlignmentFraction(axis);
}

float LayoutGroup::AlignmentFraction(Axis axis) const {
    int index = static_cast<int>(m_Alignment);
    // The alignments are numbered row by row in threes, so their order in the enum matters.
    // `MiddleRight` is 5: 5 % 3 = 2 gives 1 horizontally, 5 / 3 = 1 gives 0.5 vertically.
    return static_cast<float>(axis == Axis::Horizontal ? index % 3 : index / 3) / 2;
}

void LayoutGroup::Place(Rectangle& child, Axis axis, float position, float size) {
    bool horizontal = axis == Axis::Horizontal;
    child.SetAnchorMin(WithAlong(child.AnchorMin(), axis, horizontal ? 0 : 1));
    child.SetAnchorMax(WithAlong(child.AnchorMax(), axis, horizontal ? 0 : 1));
    // Comes after the anchors, as the size delta is worked out from the distance between them.
    child.SetSize(axis, size);
    // Positions count downwards but y points up, hence the signs. At position 10 with size 40 and
    // pivot 0.5, the pivot lies at 30 horizontally and at -30 vertically.
    float pivot = horizontal ? position + size * child.Pivot().x : -position - size * (1 - child.Pivot().y);
    child.SetAnchoredPosition(WithAlong(child.AnchoredPosition(), axis, pivot));
}

// ---- rows and columns

LayoutSize LineLayoutGroup::SizeOf(const Rectangle& child, Axis axis) const {
    float own = Along(child.Size(), axis);
    // A child that keeps its own size has it as both minimum and preferred size, so it is never
    // counted as shrinkable.
    LayoutSize size = Sets(axis) ? Layout::SizeOf(child.Host(), axis) : LayoutSize{own, own, 0};
    if (axis == Axis::Horizontal ? m_ExpandsWidth : m_ExpandsHeight) size.flexible = std::max(size.flexible, 1.0f);
    return size;
}

LayoutSize LineLayoutGroup::Measure(Axis axis) const {
    bool along = axis == Direction();
    // Three children have two gaps. Without the check for an empty list, the unsigned size minus 1
    // would wrap around.
    float gaps = along && !Children().empty() ? m_Spacing * static_cast<float>(Children().size() - 1) : 0;
    auto join = [along](float total, float one) { return along ? total + one : std::max(total, one); };
    LayoutSize total{gaps, gaps, 0};
    for (Ref<Rectangle> child : Children()) {
        LayoutSize size = SizeOf(*child, axis);
        total = {join(total.min, size.min), join(total.preferred, size.preferred), join(total.flexible, size.flexible)};
    }
    return total;
}

void LineLayoutGroup::SetLayout(Axis axis) { axis == Direction() ? SetAlongLine(axis) : SetAcrossLine(axis); }

void LineLayoutGroup::PlaceInCell(Rectangle& child, Axis axis, float position, float cell) const {
    float size = Sets(axis) ? cell : Along(child.Size(), axis);
    Place(child, axis, position + (cell - size) * AlignmentFraction(axis), size);
}

void LineLayoutGroup::SetAlongLine(Axis axis) {
    LayoutSize total = GetLayoutSize(axis);
    // Both the space and the total include the padding, so they can be compared directly.
    float space = Along(OwnRectangle().Size(), axis), surplus = std::max(space - total.preferred, 0.0f);
    // How far the children grow from minimum to preferred size: with 100 and 200 in a space of
    // 150, it is 0.5. Equal totals would divide by zero.
    float growth = total.preferred > total.min ? Clamp01((space - total.min) / (total.preferred - total.min)) : 0;
    float perFlexible = total.flexible > 0 ? surplus / total.flexible : 0;
    // Flexible children use up the surplus, so alignment moves the line only if there are none.
    float position = m_Padding.Leading(axis) + (total.flexible > 0 ? 0 : surplus * AlignmentFraction(axis));
    for (Ref<Rectangle> child : Children()) {
        LayoutSize size = SizeOf(*child, axis);
        float cell = Lerp(size.min, size.preferred, growth) + size.flexible * perFlexible;
        PlaceInCell(*child, axis, position, cell);
        position += cell + m_Spacing;
    }
}

void LineLayoutGroup::SetAcrossLine(Axis axis) {
    float space = InnerSize(axis);
    for (Ref<Rectangle> child : Children()) {
        LayoutSize size = SizeOf(*child, axis);
        // A flexible child fills the space, others stop at their preferred size. The minimum wins
        // over both, even if the child then sticks out.
        float cell = std::max(size.min, size.flexible > 0 ? space : std::min(space, size.preferred));
        PlaceInCell(*child, axis, StartOffset(axis, cell), cell);
    }
}

COMPONENTS(HorizontalLayoutGroup, VerticalLayoutGroup)

} // namespace engine
