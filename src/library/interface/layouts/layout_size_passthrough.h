#pragma once

#include "engine/interface/layout_component.h"
#include "layers.h"

namespace library {

// Reports the layout sizes of its first child that has a layout element, and gives that child its preferred size. The
// parent's group then places this object, and the child is free to move inside it. Without such a child it has size 0.
class LayoutSizePassthrough final : public LayoutComponent, public ILayoutElement, public ILayoutGroup {
public:
    LayoutSize GetLayoutSize(Axis axis) const override;
    int LayoutPriority() const override;
    void SetLayout(Axis axis) override;
    void ChildrenChangedStep() override { MarkLayout(); }

private:
    // Returns the child's element, or null. The layout calculates its input before this component is asked.
    const ILayoutElement* FindElement() const;

    mutable Ref<Component> _layoutElement;
};

} // namespace library
