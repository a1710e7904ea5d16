#include "hospital/robots/trash_bot.h"

#include "engine/motion/clip_player.h"
#include "engine/motion/particles.h"
#include "engine/objects/component_class.h"
#include "library/core/motion/animation_exts.h"

namespace hospital {

FIELDS(TrashBot, BotBase, m_TrashBotSH, m_Particles, m_WorkingSoundPlayer)
FIELDS(TrashBotRubbishBin, RubishBin, m_TrashBot)

void TrashBot::EnableStep() {
    if (IsWorking()) SetWorking(false);
}

void TrashBot::FirstFrameStep() {
    m_WorkingSoundPlayer.Play(&Host());
    m_WorkingSoundPlayer.Pause(true);
}

void TrashBot::AnimationKeyFrame(const std::string&) {
    SetWorking(false);
    m_TrashBotSH->Refresh();
}

void TrashBot::SetWorking(bool working) {
    BotBase::SetWorking(working);
    m_WorkingSoundPlayer.Pause(!working);
    PlayParticles(working);
}

void TrashBot::PlayParticles(bool emit) {
    for (Ref<Particles> particles : m_Particles) Misc::EnableEmission(*particles, emit);
}

bool TrashBotRubbishBin::CanSnapOnlyObjectTest(Snapper& snapper) const {
    return RubishBin::CanSnapOnlyObjectTest(snapper) && !m_TrashBot->IsWorking();
}

void TrashBotRubbishBin::ActionDown(Vector3 mousePosition, int index) {
    if (!m_Animation->IsPlaying()) m_TrashBot->SetEmo(ExpressionType::Positive, false);
    RubishBin::ActionDown(mousePosition, index);
}

void TrashBotRubbishBin::Snap(Snapper& snapper) {
    m_TrashBot->SetEmo(ExpressionType::Work, false);
    m_TrashBot->SetWorking(true);
    RubishBin::Snap(snapper);
}

void TrashBotRubbishBin::Open() {
    if (m_TrashBot->IsWorking()) return;
    RubishBin::Open();
    m_TrashBot->SetEmo(ExpressionType::Positive, true);
}

void TrashBotRubbishBin::Close() {
    if (m_TrashBot->IsWorking()) return;
    RubishBin::Close();
    m_TrashBot->SetEmo(ExpressionType::Null, false);
}

void TrashBotRubbishBin::Refresh() {
    if (HasTargets()) Open();
}

COMPONENTS(TrashBot, TrashBotRubbishBin)

} // namespace hospital
