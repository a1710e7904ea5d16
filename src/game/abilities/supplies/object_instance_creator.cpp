#include "game/abilities/supplies/object_instance_creator.h"

#include "engine/maths/random.h"
#include "engine/objects/component_class.h"
#include "game/world/input/input_manager.h"
#include "game/world/objects/behaviour_model_base.h"
#include "game/world/registry/project_misc.h"
#include "library/core/log.h"

namespace game {

FIELDS(ObjectInstanceCreator, InteractableObject, m_PossibleObjectsToCreate, m_InitialScale, m_Index)

void ObjectInstanceCreator::ActionDown(Vector3 mousePosition, int index) {
    InteractableObject::ActionDown(mousePosition, index);
    CreateObjectInstance(mousePosition, index);
}

SceneObject* ObjectInstanceCreator::CreateObjectInstance(Vector3 position, int fingerIndex) {
    SceneObject* object = CreateObject();
    if (!object) return nullptr;
    if (fingerIndex >= 0) {
        InputManager::Instance->ForceObjectDown(*object, position.XY(), fingerIndex, nullptr);
        return object;
    }
    object->SetPosition(position);
    object->ForEach<BehaviourModelBase>(In::Object,
                                        [](BehaviourModelBase& model) { model.CreatePlacementModel("PostDrag", ""); });
    return object;
}

SceneObject* ObjectInstanceCreator::CreateObject() {
    if (TemplateCount() == 0) return nullptr;
    int index = std::max(m_Index, 0) % TemplateCount(); // a save may stem from a longer list
    m_Index = (index + 1) % TemplateCount();
    return CreateObject(index);
}

SceneObject* ObjectInstanceCreator::CreateObject(int index) {
    if (index < 0 || index >= TemplateCount()) return nullptr;
    Ref<SceneObject> source = m_PossibleObjectsToCreate[static_cast<size_t>(index)];
    return source ? CreateObject(*source) : nullptr;
}

SceneObject* ObjectInstanceCreator::CreateObject(const SceneObject& source) {
    return &ProjectMisc::Instantiate(source, Host().Position(), Host().Angles(), m_InitialScale);
}

SceneObject* ObjectInstanceCreator::CreateObjectRandom() {
    return CreateObject(Random::Game().Between(0, TemplateCount()));
}

bool ObjectInstanceCreator::Creates(const SceneObject& object) const {
    std::string name = ProjectMisc::TruncateId(object.Name());
    return std::ranges::any_of(m_PossibleObjectsToCreate,
                               [&name](const Ref<SceneObject>& source) { return source && source->Name() == name; });
}

StatePtr ObjectInstanceCreator::GetState() {
    if (TemplateCount() < 2) return nullptr;
    auto state = std::make_shared<ObjectInstanceCreatorMicroSaveData>();
    state->Index = m_Index;
    return state;
}

bool ObjectInstanceCreator::ApplyState(const StateMicroSaveData& data) {
    auto* state = dynamic_cast<const ObjectInstanceCreatorMicroSaveData*>(&data);
    if (!state) return false;
    m_Index = state->Index;
    return true;
}

void RejectCreated(SceneObject& created, const std::string& component) {
    Log::Error("the template " + ProjectMisc::TruncateId(created.Name()) + " has no " + component);
    ProjectMisc::SafeDestroyObject(&created);
}

COMPONENTS(ObjectInstanceCreator, ObjectInstanceCreatorNoClick)
RECORDS(ObjectInstanceCreatorMicroSaveData)

} // namespace game
