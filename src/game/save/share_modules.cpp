/*
 * Saves a marked part of a world under a key in the registry, and loads such a part back by its
 * key. A save builds its data from the entity's present objects and notes the objects it was
 * handed; a load reuses an object registered under the record's id and otherwise leaves creation
 * to the base class. Both need the `RegistryManager` instance: without it a save returns false and
 * a load returns `JsonNotExist`.
 */
#include "game/save/share_modules.h"

#include "engine/data/document.h"
#include "game/frame/app.h"
#include "game/objects/dynamic_object.h"
#include "game/registry/object_registries.h"
#include "game/save/project_share_entity.h"
#include "game/save/registry_manager.h"

namespace game {

bool ShareSaveModuleBase::Save() {
    return RegistryManager::Instance && RegistryManager::Instance->Registry().Save(m_FileName, ToDocument(BuildData()));
}

ProjectShareSaveModule::ProjectShareSaveModule(ProjectShareEntity& entity)
    : ShareSaveModuleBase(entity.GetFileName())
    , m_Entity(&entity) {}

std::vector<Ref<DynamicObject>> ProjectShareSaveModule::GetDynamicObjects() const { return m_Entity->GetDynamicObjects(); }
std::vector<Ref<StaticObject>> ProjectShareSaveModule::GetStaticObjects() const { return m_Entity->GetStaticObjects(); }

SaveData ProjectShareSaveModule::BuildData() {
    // The sets describe one build, so objects of an earlier one must not stay in them.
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
    // Noted before the base class answers, so an object for which it returns no record is in the
    // set too.
    m_SavedDynamicObjects.insert(&dynamicObject);
    return ShareSaveModuleBase::SaveDynamicObject(dynamicObject);
}

std::optional<ObjectsStatesSaveData> ProjectShareSaveModule::SaveStaticObject(StaticObject& staticObject) {
    m_SavedStaticObjects.insert(&staticObject);
    return ShareSaveModuleBase::SaveStaticObject(staticObject);
}

LoadResult ShareLoadModuleBase::Load() {
    std::string json = RegistryManager::Instance ? RegistryManager::Instance->Registry().Load(m_FileName) : "";
    return json.empty() ? LoadResult::JsonNotExist : Load(json);
}

SceneObject* ShareLoadModuleBase::CreateObject(const DynamicObjectSaveData& record) {
    auto* registry = RegisterManager::Module<DynamicObjectsRegistrator>();
    Ref<DynamicObject> known = registry ? registry->GetObjectByKey(record.Id) : nullptr;
    return known ? &known->Host() : LoadModuleBase::CreateObject(record);
}

} // namespace game
