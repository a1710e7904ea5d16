#pragma once

#include "game/characters/body/object_properties.h"

namespace game {

// Set by CharacterSnapper while the character is in a seat.
class SnappedProperty final : public BoolProperty {};

// Set by a seat that keeps the mouth busy: the character can't drink, eat or change expression.
class DrinkAsSnappedProperty final : public BoolNoAnimationAffectProperty {};
class EatAsSnappedProperty final : public BoolNoAnimationAffectProperty {};
class EmoteAsSnappedProperty final : public BoolNoAnimationAffectProperty {};

// Set by a seat that needs the hand. Switching one on drops the item in that hand, and an item held in both arms.
class LeftHandBusyProperty final : public BoolProperty {
public:
    void SetOn(bool e) override;
};
class RightHandBusyProperty final : public BoolProperty {
public:
    void SetOn(bool e) override;
};
// Set by the body trigger while an item is held in both arms.
class BothHandsBusyProperty final : public BoolProperty {};
class PhoneRightTalkProperty final : public BoolProperty {};
class PhoneLeftTalkProperty final : public BoolProperty {};

// Set by the triggers of the head while they hold a protective item. Each change notifies the infection manager.
class ProtectiveEquipmentProperty : public BoolProperty {
public:
    void SetOn(bool e) override;
};
class VirusSafeMaskProperty final : public ProtectiveEquipmentProperty {};
class VirusSafeFaceProperty final : public ProtectiveEquipmentProperty {};
class VirusSafeHatProperty final : public ProtectiveEquipmentProperty {};

// Gloves are worn; a hand has been disinfected.
class VirusSafeGlovesProperty final : public BoolNoAnimationAffectProperty {};
class VirusSafeLeftHandProperty final : public BoolNoAnimationAffectProperty {};
class VirusSafeRightHandProperty final : public BoolNoAnimationAffectProperty {};

// Mirror the infection manager's masks. It keeps only the Orange pair up to date.
class InfectedOrangeProperty final : public BoolNoAnimationAffectProperty {};
class InfectedGreenProperty final : public BoolNoAnimationAffectProperty {};
class InfectedBlueProperty final : public BoolNoAnimationAffectProperty {};
class VaccinatedOrangeProperty final : public BoolNoAnimationAffectProperty {};
class VaccinatedGreenProperty final : public BoolNoAnimationAffectProperty {};
class VaccinatedBlueProperty final : public BoolNoAnimationAffectProperty {};

// Creates one of the flags above from its class name, which may come from a save. Returns null for any other name.
std::unique_ptr<PropertyBase> CreateCharacterFlag(const std::string& type);

} // namespace game
