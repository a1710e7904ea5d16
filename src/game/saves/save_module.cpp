#include "game/saves/save_module.h"

#include "engine/data/document.h"
#include "engine/data/files.h"
#include "engine/data/resources.h"
#include "game/base/frame/app.h"
#include "game/saves/pretty_document.h"
#include "game/saves/registry_manager.h"
#include "game/world/camera/camera_controll.h"
#include "game/world/camera/camera_floorer.h"
#include "game/world/depth/position_base.h"
#include "game/world/objects/dynamic_object.h"
#include "game/world/registry/object_registries.h"
#include "library/core/dates.h"
#include "library/core/log.h"

#include <algorithm>

namespace game {

void ReportSaveLoad(const char* kind, const std::string& name, const std::string& object, const std::string& message) {
    Log::Debug(std::string(kind) + ". " + name + " " + object + " " + message);
}

static void Report(const std::string& name, const std::string& object = {}, const std::string& message = {}) {
    ReportSaveLoad("Save", name, object, message);
}

SaveData SaveModuleBase::BuildData() {
    SaveData data;
    data.Version = App::Instance ? App::Instance->SaveFileVersion : "";
    if (CameraControll* camera = CameraControll::Instance.Get()) {
        data.CameraPosition = camera->GetLocalPosition();
        if (auto* floorer = camera->Get<CameraFloorer>()) data.Floor = floorer->GetCurrentFloor();
    } else {
        Report("CameraControl not found");
    }
    if (!RegisterManager::Instance) {
        Report("RegisterManager not found");
        return data;
    }
    if (auto* dynamics = RegisterManager::Module<DynamicObjectsRegistrator>())
        AddDynamicObjects(data, dynamics->GetObjectsArrayCopy());
    else
        Report("DynamicObjectsRegistrator not found");
    if (auto* statics = RegisterManager::Module<StaticObjectsRegistrator>())
        AddStaticObjects(data, statics->GetObjectsArrayCopy());
    else
        Report("StaticObjectsRegistrator not found");
    return data;
}

void SaveModuleBase::AddDynamicObjects(SaveData& data, const std::vector<Ref<DynamicObject>>& objects) {
    std::vector<Ref<DynamicObject>> saved;
    for (const Ref<DynamicObject>& object : objects) {
        auto record = object ? SaveDynamicObject(*object) : std::nullopt;
        if (!record) continue;
        data.DynamicObjects.push_back(std::move(*record));
        saved.push_back(object);
    }
    // Loading reads the states from the end, and of objects at one depth the one in front must be loaded last.
    std::ranges::stable_sort(saved, std::greater(), [](const Ref<DynamicObject>& object) {
        auto* position = object ? object->Get<DynamicPosition>() : nullptr;
        return position ? position->GetTurn() : 0;
    });
    for (const Ref<DynamicObject>& object : saved)
        if (auto states = object ? SaveObjectStates(*object) : std::nullopt)
            data.ObjectsStates.push_back(std::move(*states));
}

void SaveModuleBase::AddStaticObjects(SaveData& data, const std::vector<Ref<StaticObject>>& objects) {
    for (const Ref<StaticObject>& object : objects)
        if (auto states = object ? SaveStaticObject(*object) : std::nullopt)
            data.ObjectsStates.push_back(std::move(*states));
}

std::optional<DynamicObjectSaveData> SaveModuleBase::SaveDynamicObject(DynamicObject& dynamicObject) {
    const SceneObject& object = dynamicObject.Host();
    DynamicObjectSaveData record;
    record.Id = dynamicObject.GetId();
    record.Position = object.LocalPosition();
    record.GlobalPosition = object.Position();
    record.Rotation = object.LocalAngles();
    record.Scale = object.LocalScale();
    record.Path = dynamicObject.GetSavePath();
    return record;
}

std::optional<ObjectsStatesSaveData> SaveModuleBase::SaveStaticObject(StaticObject& staticObject) {
    return SaveObjectStates(staticObject);
}

static std::string PathBelow(const SceneObject& root, const SceneObject& object) {
    if (&object == &root) return {};
    std::string above = PathBelow(root, *object.Parent());
    return above.empty() ? object.Name() : above + "/" + object.Name();
}

std::optional<ObjectsStatesSaveData> SaveModuleBase::SaveObjectStates(ObjectBase& objectRoot) {
    ObjectsStatesSaveData states;
    const SceneObject *at = nullptr, &root = objectRoot.Host();
    int32_t index = 0;
    for (auto* component : Misc::FindComponentsWithTreeException<InteractableObject, ObjectBase>(root)) {
        index = &component->Host() == at ? index + 1 : 0;
        at = &component->Host();
        const char* failure = "object get state fail";
        try {
            StatePtr state = component->GetState();
            if (!state) continue;
            failure = "object adding state fail";
            states.States.push_back({PathBelow(root, *at), index, DataClassOf(*state).name, ToDocument(*state)});
        } catch (const std::exception& error) {
            Report(failure, root.Name(), component->Description() + " " + error.what());
        }
    }
    if (states.States.empty()) return {};
    states.Id = objectRoot.GetId();
    return states;
}

// Refuses to save without the registry of movable objects: that would wipe out the last save's contents.
bool ReleaseSaveModule::Save() {
    return RegistryManager::Instance && RegisterManager::Module<DynamicObjectsRegistrator>() &&
           RegistryManager::Instance->Registry().Save("Save_" + m_World, ToDocument(BuildData()));
}

std::optional<DynamicObjectSaveData> ReleaseSaveModule::SaveDynamicObject(DynamicObject& dynamicObject) {
    if (m_SkipDynamicObjects.contains(&dynamicObject)) return {};
    return SaveModuleBase::SaveDynamicObject(dynamicObject);
}

std::optional<ObjectsStatesSaveData> ReleaseSaveModule::SaveStaticObject(StaticObject& staticObject) {
    if (m_SkipStaticObjects.contains(&staticObject)) return {};
    return SaveModuleBase::SaveStaticObject(staticObject);
}

// Replaces the older file, whose name begins with an earlier time.
bool DefaultSaveModule::Save() {
    if (m_World.empty()) return false;
    std::string folder = "Save/" + m_World + "/Default";
    std::filesystem::path place = Resources::ContentFolder() / "texts" / folder;
    std::string name = std::to_string(EpochTime::GetTime()) + "_" + m_World + "_DefaultLevelData";
    WriteFile(place / (name + ".json"), PrettyDocument(ToDocument(BuildData())));
    for (const std::string& older : Resources::List("texts", folder))
        if (auto file = Resources::FileOf("texts", older); file && file->stem() != name) std::filesystem::remove(*file);
    return true;
}

} // namespace game
