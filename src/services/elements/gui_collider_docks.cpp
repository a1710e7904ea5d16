/*
 * Lets colliders follow their dock's visibility, either at once or around a slide: off before
 * sliding out, on after sliding in.
 */
#include "services/elements/gui_collider_docks.h"

#include "engine/objects/component_class.h"
#include "services/elements/slide_dock.h"

namespace services {

FIELDS(GuiColliderBasedDock, GuiFilterElementBase, m_Collider)
FIELDS(GuiPhysicsBasedTweenDock, GuiFilterElementBase, m_Transform, m_Hidden, m_Visible, m_Time, m_Collider)

static constexpr float ShowDelay = 0.6f; // seconds

void GuiColliderBasedDock::SetVisible(bool visible) {
    if (m_Collider) m_Collider->SetEnabled(visible);
}

void GuiPhysicsBasedTweenDock::Appear() {
    // Refresh starts the slide, so the hidden position must be set before it.
    m_Transform->SetLocalPosition(m_Hidden);
    Refresh();
}

void GuiPhysicsBasedTweenDock::SetVisible(bool visible) {
    if (!visible && m_Collider) m_Collider->SetEnabled(false);
    auto finish = [self = Ref<GuiPhysicsBasedTweenDock>(this), visible] {
        if (self) self->OnFinish(visible);
    };
    // Only showing is given the delay of 0.6 seconds; hiding gets 0.
    SlideDock(m_Transform, visible ? m_Visible : m_Hidden, m_Time, finish, visible ? ShowDelay : 0);
}

void GuiPhysicsBasedTweenDock::OnFinish(bool visible) {
    // Nothing to do after hiding: SetVisible has already disabled the collider.
    if (visible && m_Collider) m_Collider->SetEnabled(true);
}

COMPONENTS(GuiColliderBasedDock, GuiPhysicsBasedTweenDock)

} // namespace services
