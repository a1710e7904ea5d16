#pragma once

#include "game/world/snap/snapper_holder.h"
#include "hospital/laboratory/virus.h"
#include "hospital/laboratory/virus_behaviour_model.h"
#include "services/sound/audio_player.h"

#include <limits>

namespace hospital {

class VirusExperimentBase;
class VirusExperimentMachineSnapperHolder;

// The germ pool's tank, filled with ice, water or sparks. It is busy from when the old scenery begins to leave until
// the new one has arrived; its germs wait meanwhile.
class VirusExperimentMachine final : public InteractableObject, public IPostLoad {
public:
    // Switches to an experiment, unless the last switch was too recent. `silent` skips motion and sounds.
    void DoState(VirusExperimentType type, bool silent);
    VirusExperimentType GetExperimentType() const { return m_State; }
    VirusExperimentMachineSnapperHolder& GetVirusSnapperHolder() const;
    Vector2 GetRandomPointInArea() const { return m_AreaCollider->GetRandomPoint(); }
    bool IsBusy() const { return m_Busy; }
    // Clearing it completes the switch.
    void SetBusy(bool busy);
    bool IsSwitching() const { return m_Switching; }

    StatePtr GetState() override;
    bool ApplyState(const StateMicroSaveData& data) override;
    void PostLoad() override;
    void Fields(FieldList&) override;

private:
    static constexpr double Never = -std::numeric_limits<double>::infinity();

    Ref<VirusExperimentMachineSnapperHolder> m_VirusSnapperHolder;
    Ref<PhysicsBody> m_AreaCollider; // where the germs' centres may go
    float m_SwitchStateCooldown = 1; // seconds
    Refs<VirusExperimentBase> m_VirusExperimentBases;
    bool m_Busy = false;
    VirusExperimentType m_State = VirusExperimentType::Ice;
    double m_LastSwitchTime = Never;
    bool m_Switching = false; // the experiment of m_State hasn't started yet
};

class VirusExperimentMachineButton final : public InteractableObject {
public:
    void ActionDown(Vector3 mousePosition, int index) override;
    void Fields(FieldList&) override;

private:
    VirusExperimentType m_State = VirusExperimentType::Ice;
    Ref<VirusExperimentMachine> m_Machine;
};

// The tank's spots, one entry for each in every list.
class VirusExperimentMachineMicroSaveData final : public StateMicroSaveData {
public:
    std::vector<std::string> m_Names;
    std::vector<Vector3> m_LocalPositions, m_LocalRotations, m_LocalScales;
    RECORD(StateMicroSaveData, m_Names, m_LocalPositions, m_LocalRotations, m_LocalScales)
};

// Holds germs where they are dropped, by moving a free spot there.
class VirusExperimentMachineSnapperHolder final : public SnapperHolder, public IVirusHolder {
public:
    VirusExperimentMachine& GetMachine() const { return *m_Machine; }
    // Gives each spot a depth of its own: higher ones are nearer.
    void Sort();

    bool CanSnapOnlyObjectTest(Snapper& snapper) const override { return snapper.Get<Virus>(); }
    void Snap(Snapper& snapper) override;
    void Release(Snapper& snapper) override;
    StatePtr GetState() override;
    bool ApplyState(const StateMicroSaveData& data) override;
    void PostLoad() override;
    void Fields(FieldList&) override;

private:
    Ref<VirusExperimentMachine> m_Machine;
    AudioPlayer m_ReleaseSoundPlayer;
};

} // namespace hospital
