#include "game/abilities/tools/tool.h"

#include "engine/motion/particles.h"
#include "game/world/physics/physics_body.h"
#include "library/core/motion/animation_exts.h"

namespace game {

FIELDS(ToolBase, InteractableObject, m_ParticlesTransform)

void ToolBase::ActionStay(Vector3) {
    size_t before = m_Bodies.size();
    m_Bodies.RemoveDead();
    if (m_Bodies.size() != before) Refresh();
}

void ToolBase::ActionUp(Vector3) {
    m_Pressed = false;
    Refresh();
}

void ToolBase::ColliderEnters(PhysicsBody& p, PhysicsBody&) {
    if (!IsMarked(p.Host())) return;
    if (!m_Bodies.Contains(&p)) m_Bodies.push_back(&p);
    Refresh();
}

void ToolBase::ColliderExits(PhysicsBody& p, PhysicsBody&) {
    if (m_Bodies.Remove(&p)) Refresh();
}

void ToolBase::Refresh() { EnableParticles(IsWorking()); }

bool ToolBase::IsWorking() const {
    return m_Pressed && std::ranges::any_of(m_Bodies, [](const Ref<PhysicsBody>& body) { return body.Alive(); });
}

void ToolBase::EnableParticles(bool emit) const {
    if (!m_ParticlesTransform) return;
    m_ParticlesTransform->ForEach<Particles>(In::ActiveBelow,
                                             [emit](Particles& particles) { Misc::EnableEmission(particles, emit); });
}

} // namespace game
