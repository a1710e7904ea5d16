/*
 * States sizes for an object, or fits the object's rectangle to the sizes that `Layout::SizeOf`
 * finds for it.
 */
#include "engine/interface/layout_component.h"

#include "engine/interface/rectangle.h"
#include "engine/objects/scene_object.h"

namespace engine {

FIELDS(LayoutElement, LayoutComponent, m_IgnoreLayout, m_Min, m_Preferred, m_Flexible, m_Priority)
FIELDS(ContentSizeFitter, LayoutComponent, m_Width, m_Height)

void LayoutComponent::CreationStep() { OwnRectangle(); }
Rectangle& LayoutComponent::OwnRectangle() const { return Host().GetOrAdd<Rectangle>(); }

LayoutSize LayoutElement::GetLayoutSize(Axis axis) const {
    return {Along(m_Min, axis), Along(m_Preferred, axis), Along(m_Flexible, axis)};
}

void ContentSizeFitter::SetLayout(Axis axis) {
    FitMode mode = axis == Axis::Horizontal ? m_Width : m_Height;
    // An unconstrained axis keeps the size that it has.
    if (mode == FitMode::Unconstrained) return;
    LayoutSize size = Layout::SizeOf(Host(), axis);
    // `SetSize` takes the full size and works out the size delta itself, so this also holds for
    // stretching anchors.
    OwnRectangle().SetSize(axis, mode == FitMode::Min ? size.min : size.preferred);
}

COMPONENTS(LayoutElement, ContentSizeFitter)

} // namespace engine
