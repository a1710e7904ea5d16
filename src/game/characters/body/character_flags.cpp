#include "game/characters/body/character_flags.h"

#include "engine/basics/errors.h"
#include "game/characters/body/character_scelet.h"
#include "game/characters/health/character_virus_infection_manager.h"
#include "game/characters/mounts/body_trigger.h"
#include "game/characters/mounts/hand_trigger.h"

namespace game {

namespace {

void FreeHand(const ObjectProperties& flags, Ref<CharacterTriggerHand> CharacterScelet::*hand) {
    flags.Run<CharacterScelet>([hand](CharacterScelet& scelet) {
        if (scelet.m_BodyTrigger) scelet.m_BodyTrigger->UnMountForcedAll();
        if (scelet.*hand) (scelet.*hand)->UnMountForcedAll();
    });
}

template <class... Flags>
std::unique_ptr<PropertyBase> CreateOneOf(const std::string& type) {
    std::unique_ptr<PropertyBase> created;
    ((ReadableName(typeid(Flags)) == type && (created = std::make_unique<Flags>())) || ...);
    return created;
}

} // namespace

void LeftHandBusyProperty::SetOn(bool e) {
    BoolProperty::SetOn(e);
    if (e) FreeHand(*m_Parent, &CharacterScelet::m_LeftTrigger);
}

void RightHandBusyProperty::SetOn(bool e) {
    BoolProperty::SetOn(e);
    if (e) FreeHand(*m_Parent, &CharacterScelet::m_RightTrigger);
}

void ProtectiveEquipmentProperty::SetOn(bool e) {
    m_On = e;
    m_Parent->Run<CharacterVirusInfectionManager>(
        [](CharacterVirusInfectionManager& manager) { manager.SetProtectiveEquipment(); });
}

std::unique_ptr<PropertyBase> CreateCharacterFlag(const std::string& type) {
    return CreateOneOf<SnappedProperty, DrinkAsSnappedProperty, EatAsSnappedProperty, EmoteAsSnappedProperty,
                       LeftHandBusyProperty, RightHandBusyProperty, BothHandsBusyProperty, PhoneRightTalkProperty,
                       PhoneLeftTalkProperty, VirusSafeMaskProperty, VirusSafeFaceProperty, VirusSafeHatProperty,
                       VirusSafeGlovesProperty, VirusSafeLeftHandProperty, VirusSafeRightHandProperty,
                       InfectedOrangeProperty, InfectedGreenProperty, InfectedBlueProperty, VaccinatedOrangeProperty,
                       VaccinatedGreenProperty, VaccinatedBlueProperty>(type);
}

} // namespace game
