// Script commands that furnish the hospital: "clear" removes all movable things, "put Ball 3.2 1.0" creates one from
// its template at a place in the world and lets it fall, and `--write-default-save` stores the result as a new world's
// start.

#include "engine/basics/errors.h"
#include "engine/basics/registration.h"
#include "engine/objects/world.h"
#include "engine/play/script_commands.h"
#include "game/screens/states/world_manager.h"
#include "game/things/objects/behaviour_model_base.h"
#include "game/things/objects/dynamic_object.h"
#include "game/things/registry/object_registries.h"
#include "game/things/registry/project_misc.h"
#include "game/world/resources/prefabs_manager.h"
#include "game/world/save/save_load_routine.h"

namespace hospital {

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

static void AddFurnishingCommands() {
    ScriptCommands::Add("clear", Clear);
    ScriptCommands::Add("put", Put);
    ScriptCommands::Add("write-default-save", WriteDefaultSave);
}
AT_REGISTRATION(AddFurnishingCommands)

} // namespace hospital
