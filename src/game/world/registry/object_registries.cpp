#include "game/world/registry/object_registries.h"

#include "engine/objects/component_class.h"
#include "game/world/objects/dynamic_object.h"
#include "game/world/registry/project_misc.h"

namespace game {

bool DynamicObjectsRegistrator::Register(DynamicObject& d) { return Register(d.GetId(), &d); }
bool DynamicObjectsRegistrator::Unregister(DynamicObject& d) { return UnregisterOnly(d.GetId(), &d); }

Ref<DynamicObject> DynamicObjectsRegistrator::GetObjectByTruncatedKey(const std::string& key) {
    for (auto& entry : m_ObjectsDic)
        if (ProjectMisc::TruncateId(entry.key) == key) return entry.value;
    return nullptr;
}

bool StaticObjectsRegistrator::Register(StaticObject& s) { return Register(s.GetId(), &s); }
bool StaticObjectsRegistrator::Unregister(StaticObject& s) { return UnregisterOnly(s.GetId(), &s); }

std::vector<Ref<ObjectBase>> AllObjectsRegistrator::GetObjectsArrayCopy() {
    std::vector<Ref<ObjectBase>> all;
    if (auto* dynamics = Host().Get<DynamicObjectsRegistrator>())
        for (const auto& one : dynamics->GetObjectsArrayCopy()) all.push_back(one);
    if (auto* statics = Host().Get<StaticObjectsRegistrator>())
        for (const auto& one : statics->GetObjectsArrayCopy()) all.push_back(one);
    return all;
}

Ref<ObjectBase> AllObjectsRegistrator::GetObjectByKey(const std::string& key) {
    if (auto* statics = Host().Get<StaticObjectsRegistrator>())
        if (auto found = statics->GetObjectByKey(key)) return found;
    auto* dynamics = Host().Get<DynamicObjectsRegistrator>();
    return dynamics ? Ref<ObjectBase>(dynamics->GetObjectByKey(key)) : nullptr;
}

COMPONENTS(DynamicObjectsRegistrator, StaticObjectsRegistrator, AllObjectsRegistrator)

} // namespace game
