#include "game/abilities/ropes/verlet_impuls.h"

#include "engine/basics/time.h"
#include "game/abilities/ropes/verlet_atom.h"
#include "game/abilities/ropes/verlet_system.h"

namespace game {

namespace {

constexpr float FadeSeconds = 0.25f;

} // namespace

FIELDS(VerletImpuls, Component, m_Direction, m_Time)
OPERATIONS(VerletImpuls, Component, DoImpuls, SetTime)

void VerletImpuls::PhysicsStep() {
    if (m_Impuls <= 0) return;
    // In a sleeping system the pushes would add up unseen, and fling the rope when it wakes.
    if (auto* system = Get<VerletSystem>(In::Above)) system->WakeUp();
    if (auto* atom = Get<VerletAtom>()) atom->Position += m_Direction * m_Impuls;
    if (m_Time < 0)
        m_Impuls -= Time::PhysicsDelta / FadeSeconds;
    else
        m_Time -= Time::PhysicsDelta;
}

COMPONENTS(VerletImpuls)

} // namespace game
