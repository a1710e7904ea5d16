#include "game/abilities/washing/dirt_tool.h"

#include "engine/basics/time.h"
#include "engine/motion/clip_player.h"
#include "game/world/physics/physics_body.h"
#include "library/core/random_picks.h"

namespace game {

FIELDS(DirtTool, ToolBase, m_Animation, m_Audio)

void DirtTool::CreationStep() {
    m_Audio.Play(&Host());
    m_Audio.Pause(true);
}

void DirtTool::Refresh() {
    m_Dirts.clear();
    for (Ref<PhysicsBody> body : m_Bodies)
        if (Dirt* dirt = body ? body->GetRoot().Get<Dirt>() : nullptr) m_Dirts.push_back(dirt);
    bool cleaning = m_Pressed && !m_Dirts.empty();
    EnableParticles(cleaning);
    if (m_Animation) Animate(cleaning);
    m_Audio.Pause(!cleaning);
}

void DirtTool::Animate(bool cleaning) const {
    if (cleaning) return m_Animation->Play();
    m_Animation->Stop();
    m_Animation->Sample();
}

void DirtTool::PhysicsStep() {
    if (!m_Pressed) return;
    if (std::ranges::any_of(m_Dirts, [](const Ref<Dirt>& dirt) { return !dirt; })) Refresh();
    if (m_Dirts.empty()) return;
    RandomItem(m_Dirts)->Clean(Time::PhysicsDelta);
}

COMPONENTS(DirtTool)

} // namespace game
