#include "game/tools/furnishing.h"

#include "engine/basics/errors.h"
#include "engine/objects/world.h"
#include "engine/play/script_commands.h"
#include "game/objects/behaviour_model_base.h"
#include "game/objects/dynamic_object.h"
#include "game/registry/object_registries.h"
#include "game/registry/project_misc.h"
#include "game/resources/prefabs_manager.h"
#include "game/save/save_load_routine.h"
#include "game/states/world_manager.h"

namespace game {

static void Put(const ScriptCommands::Words& words) {
    if (words.size() != 3) throw ArgumentError("expected: put KEY X Y");
    SceneObject* prefab = PrefabsManager::Instance ? PrefabsManager::Instance->GetPrefab(words[0]) : nullptr;
    if (!prefab) throw ArgumentError("there is no thing named " + words[0]);
    Vector3 place(std::stof(words[1]), std::stof(words[2]));
    SceneObject& thing = ProjectMisc::Instantiate(*prefab, place, {}, 1);
    thing.ForEach<BehaviourModelBase>(In::Object,
                                      [](BehaviourModelBase& model) { model.CreatePlacementModel("PostDrag", ""); });
}

// Furnishing begins with empty rooms: a new world comes with what was written the last time.
static void Clear(const ScriptCommands::Words&) {
    auto* things = RegisterManager::Module<DynamicObjectsRegistrator>();
    if (!things) throw InvalidOperationError("no world is open");
    for (const Ref<DynamicObject>& thing : things->GetObjectsArrayCopy())
        if (thing) ProjectMisc::SafeDestroyObject(&thing->Host());
}

static void WriteDefaultSave(const ScriptCommands::Words&) {
    if (!WorldManager::Instance || WorldManager::Instance->GetWorld().empty())
        throw InvalidOperationError("no world is open");
    DefaultSaveLoadRoutine(WorldManager::Instance->GetWorld()).Save();
}

void RegisterFurnishing() {
    ScriptCommands::Add("clear", Clear);
    ScriptCommands::Add("put", Put);
    ScriptCommands::Add("write-default-save", WriteDefaultSave);
}

} // namespace game
