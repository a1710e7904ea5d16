#include "hospital/laboratory/virus_experiments.h"

#include "engine/basics/time.h"
#include "engine/objects/component_class.h"
#include "library/core/motion/animation_exts.h"

#include <cmath>

namespace hospital {
namespace {

// Shares of the scenery's clip, crossed on the way in and on the way out.
constexpr float ArrivedShare = 0.91f, LeavingShare = 0.89f;
constexpr float SparksOnShare = 0.81f, SparksOffShare = 0.79f;

constexpr int BobStartMilliseconds = 3000; // the range of the random start
constexpr double BobSecondsBetweenSpots = 2.5;

} // namespace

FIELDS(VirusExperimentBase, InteractableObject, m_Machine, m_Animation, m_ExperimentType, m_GraphicsTransform,
       m_StartSoundPlayer, m_LoopSoundPlayer, m_EndSoundPlayer, m_Particles)
FIELDS(VirusExperimentIce, VirusExperimentBase, m_Distance, m_Speed)

// ---- VirusExperimentBase

void VirusExperimentBase::CreationStep() {
    m_Animation->AddEvent({{this, &VirusExperimentBase::StartExperiment}, true, ArrivedShare});
    m_Animation->AddEvent({{this, &VirusExperimentBase::EndExperiment}, false, LeavingShare});
}

void VirusExperimentBase::FirstFrameStep() {
    m_LoopSoundPlayer.Play(&Host());
    m_LoopSoundPlayer.Pause(!m_Animation->GetLastState());
}

void VirusExperimentBase::EnableStep() {
    if (m_AnimationFlag) StartAnimation(true, 0);
    m_LoopSoundPlayer.Pause(!m_Animation->GetLastState());
}

void VirusExperimentBase::PreSave() {
    if (IsCurrent() && m_Machine->IsSwitching()) StartExperiment();
}

void VirusExperimentBase::StartAnimation(bool silent, float delay) {
    StopRoutines();
    m_GraphicsTransform->SetActive(true);
    m_AnimationFlag = true;
    StartRoutine(Show(silent, delay));
    if (silent || !EmitsWithScenery()) PlayParticles(true);
}

Routine VirusExperimentBase::Show(bool silent, float delay) {
    if (delay > 0) co_yield Seconds(delay);
    if (!silent) m_StartSoundPlayer.Play(&Host());
    m_LoopSoundPlayer.Pause(false);
    m_Animation->Play(true, silent);
    m_AnimationFlag = false;
    if (silent) StartExperiment(); // a jump doesn't reliably raise the animation's event
}

void VirusExperimentBase::EndAnimation(bool silent) {
    StopRoutines();
    m_AnimationFlag = false;
    if (!silent && m_Animation->GetLastState()) m_EndSoundPlayer.Play(&Host());
    m_LoopSoundPlayer.Pause(true);
    m_GraphicsTransform->SetActive(false);
    m_Animation->Play(false, silent);
    if (silent || !EmitsWithScenery()) PlayParticles(false);
}

void VirusExperimentBase::StartExperiment() {
    m_Machine->SetBusy(false);
    for (Snapper* germ : m_Machine->GetVirusSnapperHolder().GetSnappedSnappers())
        if (germ) germ->Get<VirusBehaviourModel>()->JoinExperiment(m_ExperimentType);
}

void VirusExperimentBase::EndExperiment() {
    // After a floor switch the event can come when the next experiment has already started, and nothing would follow
    // it.
    if (!m_Machine->IsSwitching()) return;
    m_Machine->SetBusy(true);
    for (Snapper* germ : m_Machine->GetVirusSnapperHolder().GetSnappedSnappers())
        if (germ) germ->Get<VirusBehaviourModel>()->CreatePlacementModel("IdleAfterSnap", "");
}

void VirusExperimentBase::PlayParticles(bool enable) {
    for (Ref<Particles> particles : m_Particles) Misc::EnableEmission(*particles, enable);
}

// ---- VirusExperimentIce

void VirusExperimentIce::CreationStep() {
    VirusExperimentBase::CreationStep();
    m_Time = Random::Game().Between(0, BobStartMilliseconds) / 1000.0;
    m_SnapTransforms = m_Machine->GetVirusSnapperHolder().GetSnapTransforms();
}

void VirusExperimentIce::FrameStep() {
    if (m_Machine->IsBusy() || !IsCurrent()) return;
    m_Time += Time::Delta();
    double time = m_Time;
    for (Ref<SceneObject> spot : m_SnapTransforms) {
        float rise = Time::Delta() * m_Distance * static_cast<float>(std::sin(m_Speed * time));
        spot->SetLocalPosition(spot->LocalPosition() + Vector3(0, rise, 0));
        time += BobSecondsBetweenSpots;
    }
}

// ---- VirusExperimentElectric

void VirusExperimentElectric::CreationStep() {
    VirusExperimentBase::CreationStep();
    m_Animation->AddEvent({[self = Ref(this)] { self->PlayParticles(true); }, true, SparksOnShare});
    m_Animation->AddEvent({[self = Ref(this)] { self->PlayParticles(false); }, false, SparksOffShare});
}

COMPONENTS(VirusExperimentIce, VirusExperimentWater, VirusExperimentElectric)

} // namespace hospital
