#pragma once

#include "game/characters/health/virus_type.h"
#include "game/things/objects/interactable_object.h"

namespace game {

class Character;
class CharacterEmotionsBase;

// A character's illnesses and protections. Pills, robots and machines change them only through this class.
class CharacterVirusInfectionManager final : public InteractableObject {
public:
    // Passes the character's illnesses on to those within reach of a sneeze.
    void CheckCollisions();
    // Infects `opponent`, which may be this character, with `inf`.
    void TryInfect(VirusType inf, CharacterVirusInfectionManager& opponent);
    // Vaccinates against `prot`, or ends that protection.
    void ToggleProtection(VirusType prot, bool enable);
    // Cures the illnesses in `mask`. `withProtection` also vaccinates against those that it cured.
    void Heal(VirusType mask, bool withProtection);
    // Called when a protective mask, hat or visor is put on or taken off.
    void SetProtectiveEquipment();

    VirusType GetInfectionMask() const { return m_Infection; }
    VirusType GetProtectionMask() const { return m_Protection; }
    bool HasProtectiveEquipment() const { return m_HasProtectiveEquipment; }
    void Fields(FieldList&) override;

private:
    Ref<Character> m_Character;
    Ref<CharacterEmotionsBase> m_Emotions;
    Ref<SceneObject> m_HeadCenterTransform; // where a sneeze starts
    VirusType m_Infection = VirusType::None, m_Protection = VirusType::None;
    bool m_HasProtectiveEquipment = false;
};

} // namespace game
