/*
 * Registers the touch shapes of buttons with the scene's one `PhysicsButtons`, so that
 * `RefreshButtons` can bring them all up to date. Circles and capsules join at their first frame;
 * colliders join a frame after being enabled and leave when disabled.
 */
#include "game/world/physics/physics_buttons.h"

#include "engine/objects/component_class.h"
#include "engine/objects/routine.h"

namespace game {

void PhysicsButtons::RefreshButtons() {
    m_Buttons.RemoveDead();
    for (Ref<PhysicsBody> button : m_Buttons) button->Refresh();
}

static void Join(PhysicsBody& body) {
    if (PhysicsButtons::Instance) PhysicsButtons::Instance->AddButton(body);
}

void PhysicsButton::CreationStep() {
    m_InitialScale = std::max(Host().Scale().x, 0.01f);
    m_InitialRadius = m_Radius;
}

void PhysicsButton::FirstFrameStep() { Join(*this); }

void PhysicsButton::Refresh() {
    // Works from the size stored at creation, so repeated refreshes don't compound: radius 0.5 at
    // scale 2 becomes 0.75 at scale 3.
    m_Radius = m_InitialRadius * std::max(Host().Scale().x, 0.01f) / m_InitialScale;
    PhysicsSingleCircle::Refresh();
}

void PhysicsButtonCapsule::FirstFrameStep() { Join(*this); }

static Routine JoinNextFrame(Ref<PhysicsBody> body) {
    co_yield NextFrame;
    Join(*body);
}

void PhysicsButtonCollider::EnableStep() { Routines::StartFree(JoinNextFrame(this), this); }
void PhysicsButtonCollider::DisableStep() {
    if (PhysicsButtons::Instance) PhysicsButtons::Instance->RemoveButton(*this);
}

COMPONENTS(PhysicsButton, PhysicsButtonCapsule, PhysicsButtonCollider, PhysicsButtons)

} // namespace game
