#include "hospital/laboratory/virus_experiment_machine.h"

#include "engine/basics/time.h"
#include "engine/objects/component_class.h"
#include "hospital/laboratory/virus_experiments.h"
#include "services/analytics/analytics.h"

namespace hospital {
namespace {

constexpr float SceneryDelaySeconds = 0.5f; // the old scenery's head start
constexpr float SpotDepthStep = -0.002f;    // a germ's pictures must all lie within this depth

} // namespace

FIELDS(VirusExperimentMachine, InteractableObject, m_VirusSnapperHolder, m_AreaCollider, m_SwitchStateCooldown,
       m_VirusExperimentBases, m_Busy, m_State)
FIELDS(VirusExperimentMachineButton, InteractableObject, m_State, m_Machine)
FIELDS(VirusExperimentMachineSnapperHolder, SnapperHolder, m_Machine, m_ReleaseSoundPlayer)

// ---- VirusExperimentMachine

void VirusExperimentMachine::DoState(VirusExperimentType type, bool silent) {
    if (!silent && type == m_State) return;
    if (Time::Now() - m_LastSwitchTime <= m_SwitchStateCooldown) return;
    m_LastSwitchTime = Time::Now();
    m_State = type;
    m_Switching = true;
    for (Ref<VirusExperimentBase> experiment : m_VirusExperimentBases) {
        if (experiment->GetExperimentType() == type)
            experiment->StartAnimation(silent, SceneryDelaySeconds);
        else
            experiment->EndAnimation(silent);
    }
}

VirusExperimentMachineSnapperHolder& VirusExperimentMachine::GetVirusSnapperHolder() const {
    return *m_VirusSnapperHolder;
}

void VirusExperimentMachine::SetBusy(bool busy) {
    m_Busy = busy;
    if (!busy) m_Switching = false;
}

StatePtr VirusExperimentMachine::GetState() {
    return std::make_shared<IntMicroSaveData>(static_cast<int32_t>(m_State));
}

bool VirusExperimentMachine::ApplyState(const StateMicroSaveData& data) {
    auto* state = dynamic_cast<const IntMicroSaveData*>(&data);
    if (!state) return false;
    if (state->ValueI < 0 || state->ValueI >= std::ssize(NamesOf<VirusExperimentType>())) return true;
    m_State = static_cast<VirusExperimentType>(state->ValueI);
    DoState(m_State, true);
    return true;
}

// A world without a record of the tank starts with the template's experiment.
void VirusExperimentMachine::PostLoad() {
    if (m_LastSwitchTime == Never) DoState(m_State, true);
}

void VirusExperimentMachineButton::ActionDown(Vector3 mousePosition, int index) {
    InteractableObject::ActionDown(mousePosition, index);
    m_Machine->DoState(m_State, false);
    Analytics::instance().LogEvent("C_Lab_VLB_SetState_" + ToText(m_State));
}

// ---- VirusExperimentMachineSnapperHolder

// The base class chooses the closest free spot, which is then the one moved here.
void VirusExperimentMachineSnapperHolder::Snap(Snapper& snapper) {
    if (SceneObject* spot = GetSnapTransform(GetFreeSpotIndex(&snapper)))
        spot->SetPosition(Vector3(snapper.Host().Position().XY(), spot->Position().z));
    SnapperHolder::Snap(snapper);
    Sort();
}

void VirusExperimentMachineSnapperHolder::Sort() {
    std::vector<Ref<SceneObject>> spots;
    for (Ref<SceneObject> spot : m_SnapTransforms) spots.push_back(spot);
    std::ranges::stable_sort(spots, {}, [](const Ref<SceneObject>& spot) { return spot->Position().y; });
    for (size_t i = 0; i < spots.size(); i++)
        spots[i]->SetLocalPosition(Vector3(spots[i]->LocalPosition().XY(), SpotDepthStep * static_cast<float>(i)));
}

void VirusExperimentMachineSnapperHolder::Release(Snapper& snapper) {
    SnapperHolder::Release(snapper);
    m_ReleaseSoundPlayer.Play(&Host());
    VirusFace(snapper).PlayEmotion(ExpressionType::Neutral_Background, CharacterEmotionsLoop::NoLoop);
}

StatePtr VirusExperimentMachineSnapperHolder::GetState() {
    auto state = std::make_shared<VirusExperimentMachineMicroSaveData>();
    for (Ref<SceneObject> spot : m_SnapTransforms) {
        state->m_Names.push_back(spot->Name());
        state->m_LocalPositions.push_back(spot->LocalPosition());
        state->m_LocalRotations.push_back(spot->LocalAngles());
        state->m_LocalScales.push_back(spot->LocalScale());
    }
    return state;
}

bool VirusExperimentMachineSnapperHolder::ApplyState(const StateMicroSaveData& data) {
    auto* state = dynamic_cast<const VirusExperimentMachineMicroSaveData*>(&data);
    if (!state) return false;
    for (size_t i = 0; i < std::min(state->m_Names.size(), state->m_LocalPositions.size()); i++) {
        for (Ref<SceneObject> spot : m_SnapTransforms) {
            if (spot->Name() != state->m_Names[i]) continue;
            spot->SetLocalPosition(state->m_LocalPositions[i]);
            if (i < state->m_LocalRotations.size()) spot->SetLocalAngles(state->m_LocalRotations[i]);
            if (i < state->m_LocalScales.size()) spot->SetLocalScale(state->m_LocalScales[i]);
        }
    }
    return true;
}

void VirusExperimentMachineSnapperHolder::PostLoad() {
    SnapperHolder::PostLoad();
    Sort();
}

COMPONENTS(VirusExperimentMachine, VirusExperimentMachineButton, VirusExperimentMachineSnapperHolder)
RECORDS(VirusExperimentMachineMicroSaveData)

} // namespace hospital
