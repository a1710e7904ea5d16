#pragma once

#include "game/characters/health/virus_type.h"
#include "game/world/objects/interactable_object.h"

namespace engine {
class ClipPlayer;
}
namespace library {
class OptiTwoStateAnimation;
}

namespace game {

class Character;
class CharacterEmotionsBase;
class CharacterSickness;
class InfectionHub;
class VirusInfectionWall;
class VirusVaccinationShield;

class CharacterVirusMicroSaveData final : public StateMicroSaveData {
public:
    int32_t Infection = 0, Protection = 0; // VirusType masks
    RECORD(StateMicroSaveData, Infection, Protection)
};

// A character's illnesses and protections. Pills, robots and machines change them only through this class, which keeps
// the sick look, the germs, the glow and the character's flags in step. It sits on the character's root.
class CharacterVirusInfectionManager final : public InteractableObject {
public:
    // ---- spreading

    // Passes the character's illnesses on to the characters and walls within reach of a sneeze.
    void CheckCollisions();
    // Infects `opponent` with `inf` at once. Another character shows it when the germ has flown there; this character
    // shows it at once.
    void TryInfect(VirusType inf, CharacterVirusInfectionManager& opponent);
    // Sends germs that bounce off the opponent's protection.
    void Visit(VirusType inf, CharacterVirusInfectionManager& opponent);
    // Sends one germ of each illness onto the wall, as long as it has room.
    void Contaminate(VirusInfectionWall& wall);

    // ---- treatment

    // Vaccinates against `prot`, or ends that protection.
    void ToggleProtection(VirusType prot, bool enable);
    // Cures the illnesses in `mask`. `withProtection` also vaccinates against those that it cured.
    void Heal(VirusType mask, bool withProtection);
    // Called when a protective mask, hat or visor is put on or taken off.
    void SetProtectiveEquipment();
    // Adds illnesses without showing them; UpdateInfection does that.
    void SetInfectionMask(VirusType type) { m_Infection = m_Infection | type; }

    // ---- showing the state

    void UpdateInfection();
    void UpdateProtection();
    // Shares m_TotalEntitiesCount germs among the illnesses. `fast` creates missing germs at once.
    void Distribute(bool fast);
    void ShieldOn(bool on);
    // Switches the glow on if the character is well and protected, by equipment or by a vaccine, and off otherwise.
    void ShieldCheck();
    // Called when a germ of that illness bounces off.
    void ShieldActivated(VirusType type);

    VirusType GetInfectionMask() const { return m_Infection; }
    VirusType GetProtectionMask() const { return m_Protection; }
    bool HasProtectiveEquipment() const { return m_HasProtectiveEquipment; }
    const Refs<InfectionHub>& GetHubs() const { return m_InfectionHubs; }
    // Returns one of the illnesses in `flags`, or None if the character has no hub for any of them.
    VirusType SelectOneRandomFlag(VirusType flags) const;
    // Returns the illnesses of `a` that aren't in `b`.
    static VirusType GetExclusiveFlags(VirusType a, VirusType b);

    void CreationStep() override { ShieldOn(false); }
    StatePtr GetState() override;
    bool ApplyState(const StateMicroSaveData& data) override;
    void Fields(FieldList&) override;

private:
    void SneezeAt(CharacterVirusInfectionManager& opponent);
    void GermArrived();

    Ref<Character> m_Character;
    Ref<CharacterSickness> m_Sickness;
    Ref<CharacterEmotionsBase> m_Emotions;
    int32_t m_TotalEntitiesCount = 3;                 // germs, of all illnesses together
    Refs<InfectionHub> m_InfectionHubs;               // in the order of the VirusType bits
    Refs<VirusVaccinationShield> m_ProtectionShields; // the same
    Ref<ClipPlayer> m_ShieldAnimation;                // played when a germ bounces off
    Ref<OptiTwoStateAnimation> m_Shield;              // the glow
    Ref<SceneObject> m_HeadCenterTransform;           // where a sneeze starts
    VirusType m_Infection = VirusType::None, m_Protection = VirusType::None;
    bool m_HasProtectiveEquipment = false;
};

} // namespace game
