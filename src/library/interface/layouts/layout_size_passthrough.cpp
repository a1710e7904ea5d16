/*
 * Forwards layout questions to an element found among the children, and sizes that child along one
 * axis at a time.
 */
#include "library/interface/layouts/layout_size_passthrough.h"

#include "engine/interface/rectangle.h"
#include "engine/objects/scene_object.h"

namespace library {

const ILayoutElement* LayoutSizePassthrough::FindElement() const {
    // The first match is kept: once `_layoutElement` is set, no child is searched again, so a new
    // order of the children doesn't change the choice.
    for (const SceneObject* child : Host().Children())
        if (!_layoutElement) _layoutElement = dynamic_cast<Component*>(child->Get<ILayoutElement>());
    return dynamic_cast<const ILayoutElement*>(_layoutElement.Get());
}

LayoutSize LayoutSizePassthrough::GetLayoutSize(Axis axis) const {
    const ILayoutElement* element = FindElement();
    return element ? element->GetLayoutSize(axis) : LayoutSize{0, 0, -1};
}

int LayoutSizePassthrough::LayoutPriority() const {
    const ILayoutElement* element = FindElement();
    return element ? element->LayoutPriority() : 0;
}

void LayoutSizePassthrough::SetLayout(Axis axis) {
    const ILayoutElement* element = FindElement();
    float preferred = element ? element->GetLayoutSize(axis).preferred : -1;
    // A negative preferred size, as used above when no element exists, leaves the child's size
    // alone.
    if (preferred >= 0) _layoutElement->Host().GetOrAdd<Rectangle>().SetSize(axis, preferred);
}

COMPONENTS(LayoutSizePassthrough)

} // namespace library
