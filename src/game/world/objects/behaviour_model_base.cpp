#include "game/world/objects/behaviour_model_base.h"

#include "engine/basics/errors.h"
#include "engine/objects/component_class.h"
#include "engine/records/data_class.h"
#include "game/world/depth/position_base.h"
#include "library/core/log.h"

namespace game {

void BehaviourModelBase::Add(const std::string& key, PlacementCreator creator, PlacementParamsPtr prm) {
    auto own = std::make_shared<Creators>(*m_Creators);
    own->insert_or_assign(key, std::move(creator));
    m_Creators = own;
    if (prm) m_Params.insert_or_assign(key, prm);
}

std::shared_ptr<PlacementModelBase> BehaviourModelBase::CreatePlacementModel(const std::string& type,
                                                                             const std::string& session,
                                                                             PlacementParamsPtr parameters) {
    if (!m_LockerString.empty() && m_LockerString != session) return nullptr;
    if (auto previous = std::exchange(m_PlacementModel, nullptr)) previous->Destruct();
    m_CurModelType = type;
    auto creator = m_Creators->find(type);
    if (creator == m_Creators->end()) return nullptr;
    auto model = creator->second();
    model->SetParent(this);
    model->SetParameters(std::move(parameters));
    auto prm = m_Params.find(type);
    if (prm != m_Params.end()) model->SetCtrParameters(prm->second);
    m_PlacementModel = model;
    std::string lock = m_LockerString;
    try {
        model->Construct();
    } catch (const std::exception& error) {
        // A lock that it took would never be released, and the object could not be touched again.
        m_LockerString = lock;
        Log::Error("Cannot load state " + ReadableName(typeid(*model)) + ". " + error.what());
    }
    return m_PlacementModel;
}

bool BehaviourModelBase::LockBySession(const std::string& session) {
    if (!m_LockerString.empty() && m_LockerString != session) return false;
    m_LockerString = session;
    return true;
}

bool BehaviourModelBase::UnLockBySession(const std::string& session) {
    if (!m_LockerString.empty() && m_LockerString != session) return false;
    m_LockerString.clear();
    return true;
}

void BehaviourModelBase::InstantFinalization() {
    if (auto model = m_PlacementModel) model->InstantFinalization();
}

void BehaviourModelBase::PreSave() {
    if (!m_PlacementModel) return;
    InstantFinalization();
    Run<DynamicPosition>([](DynamicPosition& position) { position.PreSave(); }); // its own step may have run already
}

StatePtr BehaviourModelBase::GetState() {
    auto state = std::make_shared<BehaviourModelBaseMicroSaveData>();
    state->Model = m_CurModelType;
    if (m_PlacementModel) state->ModelParameters = m_PlacementModel->GetState();
    return state;
}

bool BehaviourModelBase::ApplyState(const StateMicroSaveData& data) {
    auto* state = dynamic_cast<const BehaviourModelBaseMicroSaveData*>(&data);
    if (!state) return false;
    if (auto model = CreatePlacementModel(state->Model, "")) model->ApplyState(state->ModelParameters);
    return true;
}

void BehaviourModelBase::Dispose() {
    if (auto model = std::exchange(m_PlacementModel, nullptr)) model->Destruct();
}

void BehaviourModelBase::ShowType() const {
    Log::Debug("Placement model " + m_CurModelType + " " +
               (m_PlacementModel ? ReadableName(typeid(*m_PlacementModel)) : ""));
}

COMPONENTS(StandardDynamicBehaviourModel, StandardStaticBehaviourModel, StandardClickDragDynamicBehaviourModel)
RECORDS(BehaviourModelBaseMicroSaveData)

} // namespace game
