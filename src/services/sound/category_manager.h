#pragma once

#include "engine/basics/errors.h"
#include "library/core/instance_scene_behaviour.h"
#include "library/values/text.h"

#include <string>
#include <unordered_map>
#include <vector>

namespace services {

// A catalogue entry with a string key: set directly in data, or loaded by file name.
class CategoryManagerEntity {
public:
    virtual ~CategoryManagerEntity() = default;
    virtual std::string GetName() const = 0;
    virtual std::string GetFileName() const = 0;
    virtual Ref<Object> GetObject() const = 0;
};

// A key of a catalogue.
class CategoryManagerType {
public:
    virtual ~CategoryManagerType() = default;
    virtual void SetValue(std::string name) = 0;
    virtual std::string GetValue() const = 0;
};

// Returns the key of an enum value: the type's name, "_" and the value's name, as in "PickSounds_Wood".
template <class E>
std::string FormatEnumName(E value) {
    return ReadableName(typeid(E)) + "_" + ToText(value);
}

// A service with a catalogue: T is the service itself, E its entries.
template <class T, class E>
class CategoryManagerBase : public InstanceSceneBehaviour<T> {
public:
    void CreationStep() override {
        InstanceSceneBehaviour<T>::CreationStep();
        m_Dictionary.clear();
        AddEntries();
    }
    virtual Ref<Object> LoadObject(const std::string& fileName) = 0;

    // Returns the entry's own object, or else loads its file; an unknown key is treated as a file name.
    Ref<Object> GetObject(const std::string& key) {
        auto found = m_Dictionary.find(key);
        if (found == m_Dictionary.end()) return LoadObject(key);
        Ref<Object> own = found->second.GetObject();
        return own ? own : LoadObject(found->second.GetFileName());
    }

protected:
    // Called on creation, to pass each of the class's entry lists to `Add`. Of entries with one name, the last wins.
    virtual void AddEntries() = 0;
    void Add(const std::vector<E>& entries) {
        for (const E& entry : entries) m_Dictionary.insert_or_assign(entry.GetName(), entry);
    }

private:
    std::unordered_map<std::string, E> m_Dictionary;
};

} // namespace services
