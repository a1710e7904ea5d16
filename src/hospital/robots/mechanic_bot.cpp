#include "hospital/robots/mechanic_bot.h"

#include "engine/motion/clip_player.h"
#include "engine/motion/particles.h"
#include "engine/objects/component_class.h"
#include "engine/objects/operations.h"

namespace hospital {

FIELDS(MechanicTool, ToolBase, m_Animation, m_Audio)
OPERATIONS(MechanicTool, ToolBase, AudioPlay)
FIELDS(OilTool, ToolBase, m_Animation, m_Audio)

void MechanicBot::SetWorking(bool working) {
    BotBase::SetWorking(working);
    SetEmo(working ? ExpressionType::Work : ExpressionType::Positive, /*loop*/ working);
}

void MechanicTool::Refresh() {
    ToolBase::Refresh();
    if (IsWorking()) return m_Animation->Play();
    m_Animation->Stop();
    m_Animation->Sample();
}

void OilTool::CreationStep() {
    m_Audio.Play(&Host());
    m_Audio.Pause(true);
}

void OilTool::Refresh() {
    bool oiling = IsWorking();
    if (m_ParticlesTransform)
        m_ParticlesTransform->ForEach<Particles>(In::Below, [oiling](Particles& oil) { oil.Host().SetActive(oiling); });
    m_Animation->CrossFade(oiling ? "OilRun" : "OilIdle");
    m_Audio.Pause(!oiling);
}

COMPONENTS(MechanicBot, ToolMarker, OilMarker, MechanicTool, OilTool)

} // namespace hospital
