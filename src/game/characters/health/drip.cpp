#include "game/characters/health/drip.h"

#include "engine/basics/time.h"
#include "game/characters/health/character_virus_infection_manager.h"
#include "game/characters/mounts/drip_trigger.h"
#include "library/core/motion/opti_moment_factor_animation.h"
#include "library/core/show_only.h"
#include "services/analytics/analytics.h"

namespace game {

FIELDS(Drip, InteractableObject, m_Mount, m_Emos, m_Liquid, m_DripTime, m_SuccesAudio, m_Level)

void Drip::SetEmo(DripEmo e) {
    ShowOnly(m_Emos, static_cast<int>(e));
    if (e == DripEmo::Happy) m_SuccesAudio.Play(&Host());
}

void Drip::SetLevel(float l) {
    m_Level = Clamp01(l);
    if (m_Liquid) m_Liquid->SetF(m_Level);
}

void Drip::SetDroping(bool droping) {
    m_Droping = droping;
    if (!droping) SetLevel(1);
    SetEmo(droping ? DripEmo::Drop : DripEmo::Idle);
}

void Drip::PhysicsStep() {
    if (!m_Droping && m_Level == 0) StartAgainIfIll();
    if (!m_Droping) return;
    SetLevel(m_Level - Time::PhysicsDelta / m_DripTime);
    if (m_Level > 0) return;
    m_Droping = false;
    SetEmo(DripEmo::Happy);
    HealPatient();
}

void Drip::StartAgainIfIll() {
    CharacterVirusInfectionManager* health = GetPatient();
    if (!health || health->GetInfectionMask() == VirusType::None) return;
    SetLevel(1);
    SetDroping(true);
}

CharacterVirusInfectionManager* Drip::GetPatient() const {
    CharacterTrigger* arm = m_Mount ? m_Mount->GetTrigger() : nullptr;
    ObjectBase* patient = arm ? arm->GetParentObject() : nullptr;
    return patient ? patient->Get<CharacterVirusInfectionManager>() : nullptr;
}

void Drip::HealPatient() {
    CharacterVirusInfectionManager* health = GetPatient();
    if (!health) return;
    health->Heal(health->GetInfectionMask(), true);
    Analytics::instance().LogEvent("C_CharacterHealWithDripper");
}

COMPONENTS(Drip)

} // namespace game
