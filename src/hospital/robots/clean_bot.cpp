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

void CleanBotToolBehaviourModel::Use(bool value) {
    if (auto* robot = dynamic_cast<CleanBot*>(m_Bot.Get())) robot->UsingRightHand(m_RightHand);
    CleaningToolBehaviourModel::Use(value);
}

COMPONENTS(CleanBot, CleanBotToolBehaviourModel)

} // namespace hospital
