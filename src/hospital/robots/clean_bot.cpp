#include "hospital/robots/clean_bot.h"

#include "engine/objects/component_class.h"

namespace hospital {

FIELDS(CleanBot, BotBase, m_IconIdle, m_ModeIconsParent, m_IconVacuum, m_IconSpray)
FIELDS(CleanBotToolBehaviourModel, CleaningToolBehaviourModel, m_RightHand)

void CleanBot::SetWorking(bool working) {
    BotBase::SetWorking(working);
    SetEmo(working ? ExpressionType::Work : ExpressionType::Positive, false);
    m_IconIdle->SetActive(!working);
    m_ModeIconsParent->SetActive(working);
}

void CleanBot::UsingRightHand(bool right) {
    m_IconVacuum->SetActive(right);
    m_IconSpray->SetActive(!right);
}

void CleanBot::UseHand(bool right, bool use) {
    (right ? m_RightInUse : m_LeftInUse) = use;
    bool working = m_RightInUse || m_LeftInUse;
    UsingRightHand(use ? right : m_RightInUse);
    if (working != IsWorking()) SetWorking(working);
}

void CleanBotToolBehaviourModel::SetBotWorking(bool working) {
    dynamic_cast<CleanBot&>(*m_Bot).UseHand(m_RightHand, working);
}

COMPONENTS(CleanBot, CleanBotToolBehaviourModel)

} // namespace hospital
