#pragma once

#include "engine/basics/ordered.h"
#include "library/core/instance_scene_behaviour.h"

#include <string>
#include <vector>

namespace game {

// The world's registries: components on this object, one for each kind of entry.
class RegisterManager final : public InstanceSceneBehaviour<RegisterManager> {
public:
    template <class T>
    T* Get() const {
        return Host().Get<T>();
    }
    // Also returns null while there is no world, such as during unloading.
    template <class T>
    static T* Module() {
        return Instance ? Instance->Get<T>() : nullptr;
    }
};

// Objects by string key, in `OrderedMap` order, which is also their order in a saved world.
template <class T>
class RegisterManagerModuleBase : public AdvancedSceneBehaviour {
public:
    using Objects = OrderedMap<std::string, T>;

    // Returns false if the key is taken: an entry is never replaced.
    virtual bool Register(const std::string& key, T o) { return m_ObjectsDic.Add(key, o); }
    virtual bool Unregister(const std::string& key) { return m_ObjectsDic.Remove(key); }
    virtual Objects& GetObjects() { return m_ObjectsDic; }
    virtual std::vector<T> GetObjectsArrayCopy() {
        std::vector<T> copy;
        for (auto& entry : m_ObjectsDic) copy.push_back(entry.value);
        return copy;
    }
    virtual T GetObjectByKey(const std::string& key) {
        T* found = m_ObjectsDic.Find(key);
        return found ? *found : T{};
    }

protected:
    // Removes the entry only if it is `o`: another object may hold the key.
    bool UnregisterOnly(const std::string& key, const T& o) { return GetObjectByKey(key) == o && Unregister(key); }
    Objects m_ObjectsDic;
};

} // namespace game
