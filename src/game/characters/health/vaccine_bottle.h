#pragma once

#include "game/abilities/liquids/liquid_container_visual.h"
#include "game/abilities/supplies/object_refillers.h"
#include "game/characters/health/virus_type.h"
#include "game/world/snap/snapper_holder.h"

namespace game {

// One dose against one illness, which the vaccination robot drains. It sparkles while it has vaccine and isn't in a
// VaccineBoxSH.
class VaccineBottle final : public LiquidContainerVisual, public IPreSave {
public:
    // Empties the bottle over `duration` seconds. It can't be touched until EndDrain.
    void StartDrain(float duration);
    void EndDrain();
    // An empty bottle never sparkles.
    void EnableParticles(bool value);
    void EnableColliders(bool value);
    VirusType GetVirusType() const { return m_VirusProtectionType; }

    void FirstFrameStep() override;
    void PreSave() override;
    void Fields(FieldList&) override;

private:
    Routine Drain(float duration);

    VirusType m_VirusProtectionType = VirusType::None;
    Ref<Snapper> m_Snapper;
    Ref<Particles> m_Particles;
    Refs<PhysicsBody> m_Colliders;
    bool m_Opened = false; // a drain has started and not ended
    RoutineHandle m_Drain;
};

// The cool box. It sparkles in place of the bottles that it holds.
class VaccineBoxSH final : public SnapperHolder {
public:
    void SnapSilent(Snapper& snapper) override;
    void Release(Snapper& snapper) override;
    void Fields(FieldList&) override;

private:
    Ref<Particles> m_Particles;
};

// Restocks a shelf with full bottles.
class VaccineCellRefiller final : public CellObjectRefiller<VaccineBottle> {
public:
    bool IsStock(const VaccineBottle& bottle) const override;

protected:
    SceneObject* CreateNewObjectAt(Vector3 position) override;
};

// Spares the cupboard's stock: the shelf would refill at once, and so remove the next bottle.
class LimitedPopulationVaccine final : public LimitedPopulationEntity<VaccineBottle> {
public:
    bool ViableForDeletion() const override;
};

} // namespace game
