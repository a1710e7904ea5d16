#pragma once

#include "hospital/laboratory/virus_experiment_machine.h"
#include "library/core/motion/opti_two_state_animation.h"

namespace hospital {

// The scenery of one of the tank's experiments. The germs react once it has almost fully arrived.
class VirusExperimentBase : public InteractableObject, public IPreSave {
public:
    // Brings the scenery in after `delay` seconds, or takes it out. `silent` skips motion and sounds.
    void StartAnimation(bool silent, float delay);
    void EndAnimation(bool silent);
    // Make the tank's germs react, or wait.
    void StartExperiment();
    void EndExperiment();
    void PlayParticles(bool enable);
    VirusExperimentType GetExperimentType() const { return m_ExperimentType; }

    void CreationStep() override;
    void FirstFrameStep() override;
    void EnableStep() override;
    void DisableStep() override { m_LoopSoundPlayer.Pause(true); }
    void PreSave() override;
    void Fields(FieldList&) override;

protected:
    bool IsCurrent() const { return m_Machine->GetExperimentType() == m_ExperimentType; }
    // Returns true if the particles wait until the scenery is in, and end as soon as it leaves.
    virtual bool EmitsWithScenery() const { return false; }

    Ref<VirusExperimentMachine> m_Machine;
    Ref<OptiTwoStateAnimation> m_Animation; // on when the scenery is in

private:
    Routine Show(bool silent, float delay);

    VirusExperimentType m_ExperimentType = VirusExperimentType::Ice;
    Ref<SceneObject> m_GraphicsTransform; // shown and hidden at once, when the switch begins
    AudioPlayer m_StartSoundPlayer, m_LoopSoundPlayer, m_EndSoundPlayer;
    Refs<Particles> m_Particles;
    bool m_AnimationFlag = false; // a delayed start is pending
};

// Bobs the tank's spots up and down.
class VirusExperimentIce final : public VirusExperimentBase {
public:
    void CreationStep() override;
    void FrameStep() override;
    void Fields(FieldList&) override;

private:
    float m_Distance = 0; // the spots' highest speed, in units a second
    float m_Speed = 0;    // radians a second
    double m_Time = 0;
    Refs<SceneObject> m_SnapTransforms;
};

class VirusExperimentWater final : public VirusExperimentBase {};

// Emits its particles only while the scenery is almost fully in.
class VirusExperimentElectric final : public VirusExperimentBase {
public:
    void CreationStep() override;

protected:
    bool EmitsWithScenery() const override { return true; }
};

} // namespace hospital
