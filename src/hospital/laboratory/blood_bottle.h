#pragma once

#include "game/abilities/holders/simple_holders.h"
#include "game/abilities/liquids/liquid_container_visual.h"
#include "game/abilities/supplies/object_refillers.h"
#include "game/characters/health/virus_type.h"

namespace game {
class Character;
}

namespace hospital {

class BloodBottleMicroSaveData final : public LiquidContainerMicroSaveData {
public:
    int32_t Virus = 0; // a VirusType mask
    RECORD(LiquidContainerMicroSaveData, Virus)
};

// A sample, which the blood robot fills and the centrifuge tests. It remembers the donor's illnesses.
class BloodBottle final : public LiquidContainerVisual, public IPreSave {
public:
    void SetBloodSource(const Character& characterGivingBlood);
    VirusType CurrentVirus() const { return m_CurrentVirus; }
    // Fills the bottle over `duration` seconds.
    void StartFill(float duration);
    // Fills it at once, and stops a running fill.
    void EndFill();
    void EnableColliders(bool value);

    void PreSave() override;
    StatePtr GetState() override;
    bool ApplyState(const StateMicroSaveData& data) override;
    void Fields(FieldList&) override;

private:
    Routine FillOver(float duration);

    Refs<PhysicsBody> m_Colliders;
    VirusType m_CurrentVirus = VirusType::None;
    bool m_Opened = false; // a fill has started and not ended
    RoutineHandle m_Fill;
};

// A rack for bottles. It keeps one spot free of samples: there its refiller finds room for an empty one.
class BloodBottleRack final : public BottomSnapperHolder {
public:
    bool CanSnap(Snapper& snapper) override;
};

// Restocks a rack with empty bottles.
class BloodBottleSnapperHolderRefiller final : public SnapperHolderObjectRefiller<BloodBottle> {
public:
    bool IsStock(const BloodBottle& bottle) const override;
};

} // namespace hospital
