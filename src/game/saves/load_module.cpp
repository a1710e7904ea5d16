/*
 * Turns the text of a saved world into objects and then gives their components the saved states.
 * The `Load()` of a derived class fetches the text, the string overload parses it, and the
 * `SaveData` overload builds the world. Objects come first, because states find their object by id
 * in the registry. A record that fails is reported and skipped, so `JsonLoaded` means that the
 * document was read, not that every record was restored.
 */
#include "game/saves/load_module.h"

#include "engine/data/document.h"
#include "engine/data/resources.h"
#include "engine/objects/component_class.h"
#include "engine/objects/world.h"
#include "game/base/frame/guarded.h"
#include "game/base/resources/prefabs_manager.h"
#include "game/saves/registry_manager.h"
#include "game/saves/save_document.h"
#include "game/saves/save_module.h"
#include "game/world/landing/reachable_landing.h"
#include "game/world/objects/behaviour_model_base.h"
#include "game/world/objects/dynamic_object.h"
#include "game/world/physics/physics_body.h"
#include "game/world/registry/object_registries.h"
#include "game/world/registry/project_misc.h"
#include "library/core/log.h"

#include <algorithm>

namespace game {

static void Report(const std::string& name, const std::string& object = {}, const std::string& message = {}) {
    ReportSaveLoad("Load", name, object, message);
}

LoadResult LoadModuleBase::Load(const std::string& json) {
    SaveData data;
    try {
        data = ReadSaveDocument<SaveData>(json);
    } catch (const std::exception& error) {
        Log::Debug(error.what());
        return LoadResult::Error;
    }
    return Load(std::move(data));
}

LoadResult LoadModuleBase::Load(SaveData data) {
    // The records are kept here for the whole load: the list of waiting objects points into them.
    m_Data = std::move(data);
    LoadDynamicObjectsWithoutStates(m_Data);
    LoadObjectsStates(m_Data.ObjectsStates);
    return LoadResult::JsonLoaded;
}

// ---- objects

void LoadModuleBase::LoadDynamicObjectsWithoutStates(const SaveData& data) {
    std::vector<const DynamicObjectSaveData*> waiting; // for the object that contains them
    for (const DynamicObjectSaveData& record : data.DynamicObjects)
        if (record.Path.starts_with('('))
            waiting.push_back(&record);
        else
            TryLoadDynamicObject(record);

    // An object may come before its container in the list.
    for (size_t before = waiting.size() + 1; waiting.size() < before && !waiting.empty();) {
        // A round that places nothing ends the loop. With B in C and A in B waiting in that order,
        // and C in place, the first round tries A in vain and places B; the count falls from 2 to
        // 1, so a second round runs and places A.
        before = waiting.size();
        // Going from back to front, an erase moves only entries that were already tried. Only a
        // missing container keeps a record waiting; success and errors are both final.
        for (size_t i = waiting.size(); i-- > 0;)
            if (TryLoadDynamicObject(*waiting[i]) != DynamicObjectBuildResult::ObjectNotFoundIsScene)
                waiting.erase(waiting.begin() + static_cast<std::ptrdiff_t>(i));
    }
    // What is left names a container that was never created, or containers that wait for each
    // other.
    if (!waiting.empty()) Report("Not all dynamic objects loaded", std::to_string(waiting.size()));
}

DynamicObjectBuildResult LoadModuleBase::TryLoadDynamicObject(const DynamicObjectSaveData& record) {
    // An exception costs only this record; the caller goes on with the next one.
    try {
        return LoadDynamicObject(record);
    } catch (const std::exception& error) {
        Report("Dynamic object not created", record.Id, error.what());
        return DynamicObjectBuildResult::Error;
    }
}

DynamicObjectBuildResult LoadModuleBase::LoadDynamicObject(const DynamicObjectSaveData& record) {
    auto [result, parent] = FindParent(record.Path);
    if (result == DynamicObjectBuildResult::Error) Report("Dynamic object parent not found ", record.Id, record.Path);
    // A missing container is returned without a report, since the caller may try again. Nothing
    // has been created at this point, so a retry can't leave a second copy behind.
    if (result != DynamicObjectBuildResult::Ok) return result;
    SceneObject* object = CreateObject(record);
    if (!object) {
        Report("Dynamic object not created", record.Id);
        return DynamicObjectBuildResult::Error;
    }
    return SetupObject(record, *object, parent.Get());
}

LoadModuleBase::Parent LoadModuleBase::FindParent(const std::string& path) {
    if (path.empty()) return {DynamicObjectBuildResult::Ok, nullptr};
    if (auto known = m_PathCache.find(path); known != m_PathCache.end())
        return {DynamicObjectBuildResult::Ok, known->second};
    // A plain path counts as `Ok` even if the lookup gives null; the object then goes to the
    // scene's root. Only a bracketed path can ask for another try.
    Parent found = path.starts_with('(') ? FindInObject(path) : Parent{DynamicObjectBuildResult::Ok, World::Find(path)};
    // Failures aren't cached, or a waiting record would never see the container that a later round
    // creates.
    if (found.object) m_PathCache[path] = found.object;
    return found;
}

// Resolves "(id)" or "(id)/Child/Grandchild". An id may itself contain brackets.
LoadModuleBase::Parent LoadModuleBase::FindInObject(const std::string& path) {
    auto* registry = RegisterManager::Module<AllObjectsRegistrator>();
    bool isWhole = false;
    // A closing bracket ends the id only before a slash or at the end of the path. In
    // "(a)b)/Child" the bracket at 2 is skipped because "b" follows; the one at 4 gives the id
    // "a)b" and the child path "Child". If that id or child is unknown, the next bracket is tried.
    for (size_t end = path.find(')'); end != std::string::npos; end = path.find(')', end + 1)) {
        if (end + 1 != path.size() && path[end + 1] != '/') continue;
        isWhole = true;
        Ref<ObjectBase> root = registry ? registry->GetObjectByKey(path.substr(1, end - 1)) : nullptr;
        if (!root) continue;
        // For "(id)" `end + 2` is 5 but the size is 4, and `substr` throws beyond the size. The
        // limit gives an empty path instead, which stands for the root itself.
        SceneObject* object = root->Host().Find(path.substr(std::min(end + 2, path.size())));
        if (object) return {DynamicObjectBuildResult::Ok, object};
    }
    // A well-formed path may succeed once more objects exist. One without a bracket that could end
    // the id never will, so it is an error.
    return {isWhole ? DynamicObjectBuildResult::ObjectNotFoundIsScene : DynamicObjectBuildResult::Error, nullptr};
}

SceneObject* LoadModuleBase::CreateObject(const DynamicObjectSaveData& record) {
    SceneObject* prefab =
        PrefabsManager::Instance ? PrefabsManager::Instance->GetPrefab(ProjectMisc::TruncateId(record.Id)) : nullptr;
    return prefab ? &World::Copy(*prefab) : nullptr;
}

DynamicObjectBuildResult LoadModuleBase::SetupObject(const DynamicObjectSaveData& record, SceneObject& object,
                                                     SceneObject* parent) {
    object.SetActive(true);
    // The parent is set before the transform, because the saved values are local to it.
    object.SetParent(parent, Keep::Local);
    Vector3 place = record.Position;
    // Only raises the object: with a least height of 0.3, a saved 0.1 becomes 0.3 and a saved 0.5
    // stays. Objects without a parent keep their saved height.
    if (parent) place.y = std::max(place.y, LeastHeight(object, *parent)); // older versions hid flat things in baskets
    object.SetLocalPosition(place);
    object.SetLocalAngles(record.Rotation);
    object.SetLocalScale(record.Scale);
    auto* root = object.Get<DynamicObject>();
    if (!root) {
        ProjectMisc::SafeDestroyObject(&object);
        Report("Source dont contains dynamic object component", record.Id);
        return DynamicObjectBuildResult::Ok;
    }
    root->Enable();
    root->SetId(record.Id);
    root->RunChilds<PhysicsBody>([](PhysicsBody& body) { Guarded([&body] { body.CleanOnReset(); }); });
    return DynamicObjectBuildResult::Ok;
}

// ---- states

void LoadModuleBase::LoadObjectsStates(const std::vector<ObjectsStatesSaveData>& objects) {
    if (!RegisterManager::Instance) return Report("RegisterManager not found");
    auto* registry = RegisterManager::Module<AllObjectsRegistrator>();
    if (!registry) return Report("AllObjectsRegistrator not found");
    // The test compares before it decrements, so the unsigned index visits the last entry down to
    // 0 and an empty list is never entered.
    for (size_t i = objects.size(); i-- > 0;) { // fixed objects are stored last and loaded first
        if (objects[i].States.empty()) continue;
        Ref<ObjectBase> root = registry->GetObjectByKey(objects[i].Id);
        if (root)
            LoadSingleObjectStates(root->Host(), objects[i].States);
        else
            Report("Object for states loading not found", objects[i].Id);
    }
}

void LoadModuleBase::LoadSingleObjectStates(SceneObject& objectRoot, const std::vector<StateSaveData>& states) {
    // Shared by all states of this object, so that two records of the same type end up in two
    // components and the second doesn't overwrite the first.
    std::set<const InteractableObject*> restored;
    for (const StateSaveData& state : states) {
        SceneObject* target = objectRoot.Find(state.Path);
        if (!target) return Report("State loading object child not found", objectRoot.Name(), state.Path);
        LoadState(objectRoot, *target, state, restored);
    }
}

void LoadModuleBase::LoadState(SceneObject& root, SceneObject& target, const StateSaveData& state,
                               std::set<const InteractableObject*>& restored) {
    const DataClass* type = FindDataClass(state.Type);
    if (!type) return Report("State micro type unknown", root.Name(), state.Type);
    // The saved type name picks the class, which makes an empty record for the document to fill.
    std::shared_ptr<Data> data = type->make();
    try {
        FromDocument(state.Json, *data);
    } catch (const std::exception&) {
        return Report("State micro type populate from json", root.Name(), state.Type + " " + state.Json);
    }
    auto record = std::dynamic_pointer_cast<StateMicroSaveData>(data);
    // A known class that isn't a component state is skipped without a report.
    if (!record) return;
    // A snap that the save interrupted is complete after loading.
    if (auto* model = dynamic_cast<BehaviourModelBaseMicroSaveData*>(record.get()); model && model->Model == "Snap")
        model->Model = "IdleAfterSnap";
    // Returns true if the component took the record, false if it already has one or refuses this
    // one.
    auto apply = [&](InteractableObject* component) {
        if (restored.contains(component)) return false;
        try {
            if (!component->ApplyState(*record)) return false;
        } catch (const std::exception& error) {
            // After an exception the component still counts as restored: it may be half changed,
            // and the record must not go to another one as well.
            Report("State micro apply state", root.Name(), component->GetClass().name + " " + error.what());
        }
        restored.insert(component);
        return true;
    };
    // The template may have gained or lost components since the save. Then the record belongs to another one.
    std::vector<InteractableObject*> components = target.All<InteractableObject>(In::Object);
    // A negative index becomes a huge unsigned number, fails the range check and leads to the
    // search below.
    auto index = static_cast<size_t>(state.ComponentIndex);
    if (index < components.size() && apply(components[index])) return;
    // The search stops at the first component that takes the record. With two components and a
    // saved index of 3, it tries 0 and then 1.
    if (std::ranges::none_of(components, apply))
        Report("State micro component index not found", root.Name(),
               std::to_string(state.ComponentIndex) + " " + state.Path + " " + state.Type);
}

// ---- document sources

LoadResult ReleaseLoadModule::Load() {
    // The world's save has the key "Save_" and its name; a missing key and an empty text both give
    // `JsonNotExist`.
    std::string json = RegistryManager::Instance ? RegistryManager::Instance->Registry().Load("Save_" + m_World) : "";
    return json.empty() ? LoadResult::JsonNotExist : Load(json);
}

LoadResult DefaultLoadModule::Load() {
    std::vector<Resources::TextFile> texts = Resources::LoadTexts("Save/" + m_World + "/Default");
    return texts.empty() ? LoadResult::JsonNotExist : Load(texts.back().text);
}

} // namespace game
