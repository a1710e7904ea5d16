#include "hospital/laboratory/virus_placement_models.h"

#include "engine/basics/time.h"
#include "engine/objects/world.h"
#include "hospital/laboratory/virus_experiment_machine.h"

namespace hospital {
namespace {

constexpr float CalmDownSeconds = 0.2f;
constexpr float ArrivalDistance = 0.1f, ShortestSwim = 0.5f; // units
constexpr int SwimRedraws = 30;
constexpr float DashSpeed = 1.5f, SwimSpeed = 0.9f; // units a second
constexpr float MidPointSwimFactor = 1.2f;          // at the ends of a leg it is 1 less

VirusBehaviourModel& VirusOf(const PlacementModelBase& model) {
    return static_cast<VirusBehaviourModel&>(*model.GetParent());
}

VirusExperimentMachineSnapperHolder* TankOf(const VirusBehaviourModel& virus) {
    return dynamic_cast<VirusExperimentMachineSnapperHolder*>(virus.GetSnapper().GetSnapperHolder());
}

} // namespace

void VirusIdleAfterSnapPlacementModel::Construct() {
    VirusBehaviourModel& virus = VirusOf(*this);
    VirusExperimentMachineSnapperHolder* tank = TankOf(virus);
    if (!tank) return;
    if (tank->GetMachine().IsBusy())
        virus.GetEmotionsBase().PlayEmotion(ExpressionType::Neutral_Background, CalmDownSeconds);
    else
        virus.JoinExperiment(tank->GetMachine().GetExperimentType());
}

// ---- VirusExperimentPlacementModel

void VirusExperimentPlacementModel::React(VirusExperimentType type, ExpressionType expression) {
    VirusBehaviourModel& virus = VirusOf(*this);
    virus.GetEmotionsBase().PlayEmotion(expression, CharacterEmotionsLoop::LoopOnlyAnimation);
    m_Effector = &virus.GetEffector();
    m_Effector->Play(type);
}

void VirusExperimentPlacementModel::Destruct() {
    PlacementModelBase::Destruct();
    if (m_Effector) m_Effector->Reset();
}

// ---- VirusRoamingPlacementModel

void VirusRoamingPlacementModel::Roam(VirusExperimentType type, ExpressionType expression) {
    VirusExperimentMachineSnapperHolder* tank = TankOf(VirusOf(*this));
    // A load restores this model before the holder has set the germ's position.
    if (!tank) tank = World::FindFirst<VirusExperimentMachineSnapperHolder>(true);
    if (!tank) return;
    m_Machine = &tank->GetMachine();
    SetProcessing(true);
    React(type, expression);
}

Vector2 VirusRoamingPlacementModel::DrawPoint() const { return m_Machine->GetRandomPointInArea(); }

void VirusRoamingPlacementModel::PickPoint() {
    m_NextPoint = DrawPoint();
    m_MidPoint = Lerp(Here(), *m_NextPoint, 0.5f);
    m_MidPointDistance = Distance(Here(), m_MidPoint);
}

void VirusRoamingPlacementModel::FrameStep() {
    if (!m_NextPoint || Distance(Here(), *m_NextPoint) <= ArrivalDistance) return PickPoint();
    SceneObject& germ = GetTransform();
    germ.SetPosition(Vector3(MoveTowards(Here(), *m_NextPoint, Speed() * Time::Delta()), germ.Position().z));
}

void VirusRoamingPlacementModel::Destruct() {
    SetProcessing(false);
    VirusExperimentPlacementModel::Destruct();
}

Vector2 VirusIdleWaterPlacementModel::DrawPoint() const {
    Vector2 point = VirusRoamingPlacementModel::DrawPoint();
    for (int i = 0; i < SwimRedraws && Distance(Here(), point) < ShortestSwim; i++)
        point = VirusRoamingPlacementModel::DrawPoint();
    return point;
}

float VirusIdleWaterPlacementModel::Speed() const {
    float fromMiddle = m_MidPointDistance > 0 ? Distance(Here(), m_MidPoint) / m_MidPointDistance : 0;
    return (MidPointSwimFactor - fromMiddle) * SwimSpeed;
}

float VirusIdleElectricPlacementModel::Speed() const { return DashSpeed; }

} // namespace hospital
