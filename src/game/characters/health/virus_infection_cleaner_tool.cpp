#include "game/characters/health/virus_infection_cleaner_tool.h"

#include "engine/basics/time.h"
#include "game/world/physics/physics_body.h"
#include "library/core/random_picks.h"

namespace game {

FIELDS(VirusInfectionCleanerTool, ToolBase, m_Audio)

void VirusInfectionCleanerTool::CreationStep() {
    m_Audio.Play(&Host());
    m_Audio.Pause(true);
}

void VirusInfectionCleanerTool::Refresh() {
    m_Bodies.RemoveDead();
    m_Viruses.clear();
    for (Ref<PhysicsBody> body : m_Bodies)
        if (auto* germ = body->GetRoot().Get<InfectionEntityWithAnimation>(); germ && germ->IsAlive())
            m_Viruses.push_back(germ);
    m_Audio.Pause(m_Viruses.empty() || !m_Pressed);
}

void VirusInfectionCleanerTool::PhysicsStep() {
    if (m_Viruses.empty() || !m_Pressed) return;
    if (std::ranges::any_of(m_Viruses, [](const Ref<InfectionEntityWithAnimation>& germ) { return !germ; }))
        return Refresh();
    RandomItem(m_Viruses)->Clean(Time::PhysicsDelta);
}

COMPONENTS(VirusInfectionCleanerTool)

} // namespace game
