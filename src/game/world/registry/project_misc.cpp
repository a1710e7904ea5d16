#include "game/world/registry/project_misc.h"

#include "engine/basics/registration.h"
#include "engine/objects/world.h"
#include "game/base/frame/guarded.h"
#include "game/world/objects/behaviour_model_base.h"
#include "game/world/objects/object_base.h"
#include "game/world/registry/object_registries.h"
#include "library/core/dates.h"
#include "library/tweens/visuals/object_sheduled_destructor.h"

namespace game {

static std::string WithoutClones(std::string_view name) {
    static constexpr std::string_view clone = "(Clone)";
    std::string text(name);
    for (size_t at = text.find(clone); at != std::string::npos; at = text.find(clone)) text.erase(at, clone.size());
    return text;
}

std::string ProjectMisc::TruncateId(std::string_view name) {
    std::string text = WithoutClones(name);
    return text.substr(0, text.find('%'));
}

std::string ProjectMisc::GetIdExtension(std::string_view name) {
    std::string text = WithoutClones(name);
    size_t mark = text.find('%');
    return mark == std::string::npos ? text : text.substr(mark + 1);
}

std::string ProjectMisc::GenerateId(std::string_view name) {
    std::string start = TruncateId(name) + "%" + std::to_string(EpochTime::GetTime()) + "_";
    auto* registry = RegisterManager::Module<AllObjectsRegistrator>();
    while (registry && registry->GetObjectByKey(start + std::to_string(m_GlobalId))) m_GlobalId += 10;
    return start + std::to_string(m_GlobalId++);
}

SceneObject& ProjectMisc::Instantiate(const SceneObject& objectTemplate, Vector3 position, Vector3 rotation,
                                      float scale) {
    SceneObject& object = World::CopyAt(objectTemplate, position, rotation, {scale, scale, scale});
    PostCreate(object);
    return object;
}

void ProjectMisc::PostCreate(SceneObject& object) {
    if (auto* root = object.Get<ObjectBase>()) root->SetId(GenerateId(object.Name()));
    object.ForEach<IPostLoad>(In::ActiveBelow, [](IPostLoad& one) { Guarded([&one] { one.PostLoad(); }); });
}

void ProjectMisc::SafeDestroyObject(Ref<SceneObject> object, bool immediate) {
    if (!object) return;
    object->ForEach<BehaviourModelBase>(In::ActiveBelow, [](BehaviourModelBase& model) {
        Guarded([&model] { model.CreatePlacementModel("Destruction_", ""); });
    });
    object->ForEach<IDispose>(In::ActiveBelow, [](IDispose& one) { Guarded([&one] { one.Dispose(); }); });
    if (immediate)
        World::DestroyNow(object);
    else
        World::Destroy(object);
}

void ProjectMisc::DestroyComponent(Ref<Component> component) { World::Destroy(component); }
void ProjectMisc::DestroyComponentImmidiate(Ref<Component> component) { World::DestroyNow(component); }

// The library destroys objects on a timer, but can't know that they must leave the registries first.
static void DestroyScheduledObjectsSafely() {
    ObjectSheduledDestructor::Destroy = [](SceneObject& object) { ProjectMisc::SafeDestroyObject(&object); };
}
AT_REGISTRATION(DestroyScheduledObjectsSafely)

} // namespace game
