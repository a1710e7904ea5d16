#pragma once

#include "engine/interface/layout.h"
#include "engine/objects/component.h"

namespace engine {

class Rectangle;

// Base class of components that take part in a layout. Marks the layout when it is enabled, disabled or edited; code
// that changes one of their fields calls `MarkLayout`.
class LayoutComponent : public Component {
public:
    void MarkLayout() const { Layout::Mark(Host()); }

    void CreationStep() override; // adds a rectangle if there is none
    void EnableStep() override { MarkLayout(); }
    void DisableStep() override { MarkLayout(); }
    void EditedStep() override { MarkLayout(); }

protected:
    Rectangle& OwnRectangle() const;
};

// States its object's sizes, overriding those of the other components. Negative values override nothing.
class LayoutElement final : public LayoutComponent, public ILayoutElement {
public:
    bool m_IgnoreLayout = false; // the parent's group skips this object
    Vector2 m_Min{-1, -1}, m_Preferred{-1, -1}, m_Flexible{-1, -1};
    int m_Priority = 1;

    LayoutSize GetLayoutSize(Axis axis) const override;
    int LayoutPriority() const override { return m_Priority; }
    void Fields(FieldList&) override;
};

enum class FitMode { Unconstrained, Min, Preferred };
ENUM_NAMES(FitMode, Unconstrained, Min, Preferred)

// Gives its rectangle the size that the object's group or label wants. The rectangle grows around its pivot.
class ContentSizeFitter final : public LayoutComponent, public ILayoutSelfController {
public:
    FitMode m_Width = FitMode::Unconstrained, m_Height = FitMode::Unconstrained;

    void SetLayout(Axis axis) override;
    void Fields(FieldList&) override;
};

} // namespace engine
