/*
 * Slides a world object between two local positions and switches its touch bodies to match.
 * SetVisible turns the bodies off before a slide out begins, and OnFinish turns them on after a
 * slide in.
 */
#include "game/world/buttons/gui_physics_body_dock.h"

#include "engine/objects/component_class.h"
#include "engine/records/fields.h"
#include "services/elements/slide_dock.h"

namespace game {

static constexpr float ShowDelay = 0.6f; // seconds

FIELDS(GuiPhysicsBodyBasedTweenDock, GuiFilterElementBase, m_Transform, m_Hidden, m_Visible, m_Time, m_Colliders)

void GuiPhysicsBodyBasedTweenDock::Appear() {
    m_Transform->SetLocalPosition(m_Hidden);
    Refresh();
}

void GuiPhysicsBodyBasedTweenDock::EnableBodies(bool e) {
    for (Ref<PhysicsBody> body : m_Colliders)
        if (body) body->EnableBy(e, std::to_string(HashCode()));
}

void GuiPhysicsBodyBasedTweenDock::SetVisible(bool visible) {
    if (!visible) EnableBodies(false);
    // The object may be destroyed during the slide, so the callback holds a Ref and tests it
    // instead of relying on a bare `this`.
    auto finish = [self = Ref(this), visible] {
        if (self) self->OnFinish(visible);
    };
    SlideDock(m_Transform, visible ? m_Visible : m_Hidden, m_Time, finish, visible ? ShowDelay : 0);
}

void GuiPhysicsBodyBasedTweenDock::OnFinish(bool visible) {
    if (visible) EnableBodies(true);
}

COMPONENTS(GuiPhysicsBodyBasedTweenDock)

} // namespace game
