#include "game/saves/share_files.h"

#include "engine/data/document.h"
#include "engine/objects/component_class.h"
#include "game/base/frame/app.h"
#include "game/saves/registry_manager.h"
#include "game/world/objects/behaviour_model_base.h"
#include "game/world/objects/dynamic_object.h"
#include "game/world/registry/object_registries.h"

namespace game {

FIELDS(ProjectShareEntity, AdvancedSceneBehaviour, m_FileName, m_DestinationTransform, m_Persistent)

template <class T>
static std::vector<Ref<T>> Below(const Ref<SceneObject>& part) {
    std::vector<Ref<T>> found;
    if (part) part->ForEach<T>(In::ActiveBelow, [&found](T& one) { found.push_back(&one); });
    return found;
}

std::vector<Ref<DynamicObject>> ProjectShareEntity::GetDynamicObjects() const {
    return Below<DynamicObject>(m_DestinationTransform);
}
std::vector<Ref<StaticObject>> ProjectShareEntity::GetStaticObjects() const {
    return Below<StaticObject>(m_DestinationTransform);
}

// ---- saving

bool ShareSaveModuleBase::Save() {
    return RegistryManager::Instance && RegistryManager::Instance->Registry().Save(m_FileName, ToDocument(BuildData()));
}

SaveData ProjectShareSaveModule::BuildData() {
    m_SavedDynamicObjects.clear();
    m_SavedStaticObjects.clear();
    SaveData data;
    data.Persistent = m_Entity->IsPersistent();
    data.Version = App::Instance ? App::Instance->SaveFileVersion : "";
    AddDynamicObjects(data, GetDynamicObjects());
    AddStaticObjects(data, GetStaticObjects());
    return data;
}

std::optional<DynamicObjectSaveData> ProjectShareSaveModule::SaveDynamicObject(DynamicObject& dynamicObject) {
    m_SavedDynamicObjects.insert(&dynamicObject);
    return SaveModuleBase::SaveDynamicObject(dynamicObject);
}

std::optional<ObjectsStatesSaveData> ProjectShareSaveModule::SaveStaticObject(StaticObject& staticObject) {
    m_SavedStaticObjects.insert(&staticObject);
    return SaveModuleBase::SaveStaticObject(staticObject);
}

// ---- loading

LoadResult ShareLoadModuleBase::Load() {
    std::string json = RegistryManager::Instance ? RegistryManager::Instance->Registry().Load(m_FileName) : "";
    LoadResult result = json.empty() ? LoadResult::JsonNotExist : Load(json);
    if (result == LoadResult::Error) RegistryManager::Instance->Registry().SetAside(m_FileName);
    return result;
}

// Reuses an existing object, after releasing it from its placement and from any finger that holds it.
SceneObject* ShareLoadModuleBase::CreateObject(const DynamicObjectSaveData& record) {
    auto* registry = RegisterManager::Module<DynamicObjectsRegistrator>();
    Ref<DynamicObject> known = registry ? registry->GetObjectByKey(record.Id) : nullptr;
    if (!known) return LoadModuleBase::CreateObject(record);
    known->Run<BehaviourModelBase>([](BehaviourModelBase& model) {
        model.Dispose();
        model.UnLockForced();
    });
    return &known->Host();
}

COMPONENTS(ProjectShareSaveManager, ProjectShareEntity)

} // namespace game
