#pragma once

#include "game/world/registry/register_manager.h"

namespace game {

class DynamicObject;
class ObjectBase;
class StaticObject;

class DynamicObjectsRegistrator final : public RegisterManagerModuleBase<Ref<DynamicObject>> {
public:
    using RegisterManagerModuleBase::Register;
    using RegisterManagerModuleBase::Unregister;
    bool Register(DynamicObject& d);
    bool Unregister(DynamicObject& d);
    // Returns the first object created from that template.
    Ref<DynamicObject> GetObjectByTruncatedKey(const std::string& key);
};

class StaticObjectsRegistrator final : public RegisterManagerModuleBase<Ref<StaticObject>> {
public:
    using RegisterManagerModuleBase::Register;
    using RegisterManagerModuleBase::Unregister;
    bool Register(StaticObject& s);
    bool Unregister(StaticObject& s);
};

// Searches both registries above; if both have an id, the static object wins.
class AllObjectsRegistrator final : public RegisterManagerModuleBase<Ref<ObjectBase>> {
public:
    std::vector<Ref<ObjectBase>> GetObjectsArrayCopy() override;
    Ref<ObjectBase> GetObjectByKey(const std::string& key) override;
};

} // namespace game
