/*
 * Lets buttons follow their dock's visibility, at once or together with a slide, and shrinks a
 * button's child during a press. The sliding dock is put at its hidden position, then Refresh
 * leads to SetVisible, which starts the slide.
 */
#include "services/elements/gui_button_docks.h"

#include "engine/objects/component_class.h"
#include "library/core/motion/tween_entities.h"
#include "services/elements/slide_dock.h"

namespace services {

FIELDS(GuiButtonBaseDock, GuiFilterElementBase, m_Button)
FIELDS(GuiButtonBasedTweenDock, GuiButtonBaseDock, m_Transform, m_Hidden, m_Visible, m_Time)

void GuiButtonBaseDock::SetVisible(bool visible) {
    if (m_Button) m_Button->m_Interactable = visible;
}

void GuiButtonBasedTweenDock::Appear() {
    m_Transform->SetLocalPosition(m_Hidden);
    Refresh();
}

void GuiButtonBasedTweenDock::SetVisible(bool visible) {
    // Hiding turns the button off before the slide; showing turns it on only in `finish`.
    if (!visible) GuiButtonBaseDock::SetVisible(false);
    auto finish = [self = Ref<GuiButtonBasedTweenDock>(this), visible] {
        // The dock may be gone by now. The qualified call avoids the override, which would start
        // another slide.
        if (self) self->GuiButtonBaseDock::SetVisible(visible);
    };
    SlideDock(m_Transform, visible ? m_Visible : m_Hidden, m_Time, finish);
}

void GuiScaleButton::OnDown(const Pointer& pointer) {
    Button::OnDown(pointer);
    ScaleTo(0.8f);
}

void GuiScaleButton::OnUp(const Pointer& pointer) {
    Button::OnUp(pointer);
    ScaleTo(1);
}

void GuiScaleButton::ScaleTo(float scale) const {
    if (Host().Children().empty()) return;
    TweenAdaptive::Begin(*Host().Child(0)).New<LocalScaleTA>().Set({scale, scale, scale}, 0.1f).Next().Go();
}

COMPONENTS(GuiButtonBaseDock, GuiButtonBasedTweenDock, GuiScaleButton)

} // namespace services
