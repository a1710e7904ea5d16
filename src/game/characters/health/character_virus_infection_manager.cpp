#include "game/characters/health/character_virus_infection_manager.h"

#include "engine/motion/clip_player.h"
#include "game/characters/body/character.h"
#include "game/characters/body/character_animator.h"
#include "game/characters/body/character_flags.h"
#include "game/characters/face/character_emotions.h"
#include "game/characters/health/character_sickness.h"
#include "game/characters/health/infection_hub.h"
#include "game/characters/health/vaccination_shield.h"
#include "game/characters/health/virus_infection_wall.h"
#include "game/world/physics/physics_manager.h"
#include "library/core/motion/opti_two_state_animation.h"
#include "library/core/random_picks.h"
#include "services/analytics/analytics.h"

namespace game {

namespace {
constexpr float ShieldDelaySeconds = 2.3f, JoyDelaySeconds = 1;
} // namespace

FIELDS(CharacterVirusInfectionManager, InteractableObject, m_Character, m_Sickness, m_Emotions, m_TotalEntitiesCount,
       m_InfectionHubs, m_ProtectionShields, m_ShieldAnimation, m_Shield, m_HeadCenterTransform, m_Infection,
       m_Protection, m_HasProtectiveEquipment)

VirusType CharacterVirusInfectionManager::GetExclusiveFlags(VirusType a, VirusType b) {
    return static_cast<VirusType>(static_cast<int32_t>(a) & ~static_cast<int32_t>(b));
}

VirusType CharacterVirusInfectionManager::SelectOneRandomFlag(VirusType flags) const {
    std::vector<VirusType> viruses;
    for (size_t i = 0; i < m_InfectionHubs.size(); i++)
        if (HasAny(flags, VirusAt(i))) viruses.push_back(VirusAt(i));
    return viruses.empty() ? VirusType::None : RandomItem(viruses);
}

// ---- spreading

void CharacterVirusInfectionManager::CheckCollisions() {
    if (m_Infection == VirusType::None || m_HasProtectiveEquipment || !PhysicsManager::Instance) return;
    constexpr PhysicsBodyType type = PhysicsBodyType::Others;
    PhysicsManager& physics = *PhysicsManager::Instance;
    auto contacts = physics.TouchedBy(Host(), type, type);
    std::erase_if(contacts, [&physics](const auto& contact) { return physics.IsHidden(*contact.other); });
    for (const auto& contact : contacts) {
        SceneObject& root = contact.other->GetRoot();
        if (auto* opponent = root.Get<CharacterVirusInfectionManager>(); opponent && opponent != this)
            SneezeAt(*opponent);
        if (auto* wall = root.Get<VirusInfectionWall>()) Contaminate(*wall);
    }
}

void CharacterVirusInfectionManager::SneezeAt(CharacterVirusInfectionManager& opponent) {
    VirusType missing = GetExclusiveFlags(m_Infection, opponent.m_Infection);
    if (missing == VirusType::None) return;
    VirusType unprotected = GetExclusiveFlags(missing, opponent.m_Protection);
    if (!opponent.m_HasProtectiveEquipment && unprotected != VirusType::None)
        TryInfect(SelectOneRandomFlag(unprotected), opponent);
    else
        Visit(SelectOneRandomFlag(missing), opponent);
}

void CharacterVirusInfectionManager::TryInfect(VirusType inf, CharacterVirusInfectionManager& opponent) {
    for (size_t i = 0; i < m_InfectionHubs.size(); i++) {
        if (!HasAny(inf, VirusAt(i))) continue;
        opponent.SetInfectionMask(VirusAt(i));
        if (&opponent == this || i >= opponent.m_InfectionHubs.size()) continue;
        m_InfectionHubs[i]->SendToOpponent(*opponent.m_InfectionHubs[i], [patient = Ref(&opponent)] {
            if (patient) patient->GermArrived();
        });
    }
    if (&opponent == this) UpdateInfection();
}

void CharacterVirusInfectionManager::GermArrived() {
    if (!IsFlagOn<SnappedProperty>(*this))
        Run<CharacterAnimatorBase>([](CharacterAnimatorBase& animator) { animator.SetTriggerParam("Infection"); });
    if (m_Emotions) m_Emotions->PlayEmotion(ExpressionType::Surprise, CharacterEmotionsLoop::NoLoop);
    UpdateInfection();
    Analytics::instance().LogEvent("C_CharacterInfected");
}

void CharacterVirusInfectionManager::Visit(VirusType inf, CharacterVirusInfectionManager& opponent) {
    for (size_t i = 0; i < std::min(m_InfectionHubs.size(), opponent.m_InfectionHubs.size()); i++) {
        if (!HasAny(inf, VirusAt(i))) continue;
        m_InfectionHubs[i]->Visit(*opponent.m_InfectionHubs[i], [visited = Ref(&opponent), i] {
            if (visited) visited->ShieldActivated(VirusAt(i));
        });
    }
}

void CharacterVirusInfectionManager::Contaminate(VirusInfectionWall& wall) {
    for (size_t i = 0; i < m_InfectionHubs.size(); i++)
        if (HasAny(m_Infection, VirusAt(i)) && wall.CanContaminate()) m_InfectionHubs[i]->SendToWall(wall);
}

// ---- treatment

void CharacterVirusInfectionManager::ToggleProtection(VirusType prot, bool enable) {
    if (prot == VirusType::None) return;
    if (enable) {
        for (size_t i = 0; i < m_ProtectionShields.size(); i++) {
            if (!HasAny(prot, VirusAt(i))) continue;
            m_Protection = m_Protection | VirusAt(i);
            m_ProtectionShields[i]->Begin(ShieldDelaySeconds); // which switches the glow on, with its bubble
        }
        if (m_Emotions) m_Emotions->PlayEmotion(ExpressionType::Positive, JoyDelaySeconds);
    } else {
        m_Protection = GetExclusiveFlags(m_Protection, prot);
        ShieldCheck();
    }
    UpdateProtection();
}

void CharacterVirusInfectionManager::Heal(VirusType mask, bool withProtection) {
    VirusType cured = mask & m_Infection;
    if (cured == VirusType::None) return;
    m_Infection = GetExclusiveFlags(m_Infection, cured);
    UpdateInfection();
    if (withProtection) ToggleProtection(cured, true);
}

void CharacterVirusInfectionManager::SetProtectiveEquipment() {
    bool worn = IsFlagOn<VirusSafeMaskProperty>(*this) || IsFlagOn<VirusSafeHatProperty>(*this) ||
                IsFlagOn<VirusSafeFaceProperty>(*this);
    if (std::exchange(m_HasProtectiveEquipment, worn) == worn) return;
    for (Ref<InfectionHub> hub : m_InfectionHubs) hub->SetActive(!worn);
    ShieldCheck();
}

// ---- showing the state

void CharacterVirusInfectionManager::UpdateInfection() {
    if (m_Sickness) m_Sickness->SetSickness(m_Infection != VirusType::None);
    SetFlag<InfectedOrangeProperty>(*this, HasAny(m_Infection, VirusType::Orange));
    Distribute(false);
    ShieldCheck();
}

void CharacterVirusInfectionManager::UpdateProtection() {
    SetFlag<VaccinatedOrangeProperty>(*this, HasAny(m_Protection, VirusType::Orange));
}

void CharacterVirusInfectionManager::Distribute(bool fast) {
    int32_t illnesses = 0, germs = m_TotalEntitiesCount;
    for (size_t i = 0; i < m_InfectionHubs.size(); i++) illnesses += HasAny(m_Infection, VirusAt(i));
    for (size_t i = 0; i < m_InfectionHubs.size(); i++) {
        int32_t count = 0;
        if (HasAny(m_Infection, VirusAt(i))) {
            int32_t least = germs / illnesses, most = (germs + illnesses - 1) / illnesses;
            count = static_cast<int32_t>(m_InfectionHubs[i]->GetEntities().size());
            // A fair share stays, or each load would share out anew the germs that it has just restored.
            if (count < least || count > most) count = Random::Game().Inclusive(0, 1) == 1 ? most : least;
            illnesses--;
            germs -= count;
        }
        m_InfectionHubs[i]->SetEntityCountTo(count, fast);
    }
}

void CharacterVirusInfectionManager::ShieldOn(bool on) {
    if (m_Shield) m_Shield->Play(on, false);
}

void CharacterVirusInfectionManager::ShieldCheck() {
    ShieldOn(m_Infection == VirusType::None && (m_HasProtectiveEquipment || m_Protection != VirusType::None));
}

void CharacterVirusInfectionManager::ShieldActivated(VirusType type) {
    if (m_ShieldAnimation) {
        m_ShieldAnimation->Stop();
        m_ShieldAnimation->Play();
    }
    for (size_t i = 0; i < m_ProtectionShields.size(); i++)
        if (type == VirusAt(i)) m_ProtectionShields[i]->Deflect();
}

// ---- saving

StatePtr CharacterVirusInfectionManager::GetState() {
    auto state = std::make_shared<CharacterVirusMicroSaveData>();
    state->Infection = static_cast<int32_t>(m_Infection);
    state->Protection = static_cast<int32_t>(m_Protection);
    return state;
}

bool CharacterVirusInfectionManager::ApplyState(const StateMicroSaveData& data) {
    auto* state = dynamic_cast<const CharacterVirusMicroSaveData*>(&data);
    if (!state) return false;
    // No pill would cure an unknown bit.
    m_Infection = static_cast<VirusType>(state->Infection) & AllViruses;
    m_Protection = static_cast<VirusType>(state->Protection) & AllViruses;
    UpdateInfection();
    UpdateProtection();
    return true;
}

COMPONENTS(CharacterVirusInfectionManager)
RECORDS(CharacterVirusMicroSaveData)

} // namespace game
