#include "hospital/robots/robot_home.h"

#include "engine/basics/scoped_value.h"
#include "game/characters/body/character.h"
#include "game/world/objects/dynamic_object.h"
#include "game/world/registry/object_registries.h"
#include "game/world/snap/snapper.h"
#include "hospital/robots/robot_behaviour_model.h"
#include "hospital/robots/robot_placement_models.h"
#include "hospital/robots/walking.h"

namespace hospital {

FIELDS(AutomaticsHome, InteractableObject, m_Home, m_Floor)
FIELDS(RobotHome, AutomaticsHome, m_OperationChair, m_Flip)
FIELDS(OperationChairSH, CharacterSnapperHolder, m_BotName, m_Robot)

Character* RobotHome::GetCharacter() const {
    Snapper* seated = m_OperationChair ? m_OperationChair->GetAnySnappedSnapper() : nullptr;
    return seated && !m_OperationChair->IsLeaving(*seated) ? seated->Get<Character>() : nullptr;
}

void OperationChairSH::FindBot() {
    auto* registry = RegisterManager::Module<DynamicObjectsRegistrator>();
    if (m_Robot || !registry) return;
    if (Ref<DynamicObject> robot = registry->GetObjectByTruncatedKey(m_BotName))
        m_Robot = robot->Get<RobotBehaviourModel>();
}

void OperationChairSH::PostLoad() {
    ScopedValue loading(m_Loading, true);
    CharacterSnapperHolder::PostLoad();
}

void OperationChairSH::SnapSilent(Snapper& snapper) {
    FindBot();
    CharacterSnapperHolder::SnapSilent(snapper);
    if (!m_Robot) return;
    m_Robot->RecognizePatient(m_Loading);
    bool isDone = m_Loading && m_Robot->IsDone(); // a second try would make it frown
    if (m_Robot->IsIn<RobotIdleGroundPlacementModel>())
        m_Robot->CreatePlacementModel("HomePath", "");
    else if (m_Robot->IsIn<RobotHomeIdlePlacementModel>() && !isDone)
        m_Robot->StartAction();
}

void OperationChairSH::Release(Snapper& snapper) {
    FindBot();
    CharacterSnapperHolder::Release(snapper);
    m_Leaving = &snapper;
    if (m_Robot && m_Robot->IsIn<RobotHomePathPlacementModel>()) m_Robot->CreatePlacementModel("IdleGround", "");
    m_Leaving = nullptr;
}

COMPONENTS(AutomaticsHome, RobotHome, OperationChairSH, BloodChairSH, VaccinationChairSH)

} // namespace hospital
