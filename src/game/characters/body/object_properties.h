#pragma once

#include "game/world/objects/interactable_object.h"

#include <memory>
#include <string>
#include <typeinfo>
#include <vector>

namespace game {

class ObjectProperties;

// One piece of an object's state, identified by its class. Owned by an ObjectProperties.
class PropertyBase {
public:
    virtual ~PropertyBase() = default;
    virtual void SetParent(ObjectProperties& p) { m_Parent = &p; }
    virtual std::string GetState() { return {}; } // empty: nothing to save
    virtual void ApplyState(const std::string& /*state*/) {}
    // Lets the object's current placement model choose its pose again.
    void RefreshAnimation();

protected:
    ObjectProperties* m_Parent = nullptr; // the owner, which outlives this
};

// A flag that can change the character's pose. Flags aren't saved: the component that set one sets it again on loading.
class BoolProperty : public PropertyBase {
public:
    bool IsOn() const { return m_On; }
    virtual void SetOn(bool e);

protected:
    bool m_On = false;
};

// A flag that never changes the pose.
class BoolNoAnimationAffectProperty : public BoolProperty {
public:
    void SetOn(bool e) override { m_On = e; }
};

class ListMicroSaveData final : public StateMicroSaveData {
public:
    std::vector<std::string> Type, Data; // parallel: a property's class name, and its state
    RECORD(StateMicroSaveData, Type, Data)
};

// The flags through which seats, triggers and machines share an object's state; see character_flags.h.
class ObjectProperties : public InteractableObject {
public:
    // Returns the property of class T, or else of a subclass. Creates it on first use.
    template <class T>
    T& Get() {
        if (PropertyBase* exact = Find(typeid(T))) return static_cast<T&>(*exact);
        for (const auto& property : m_Types)
            if (auto* derived = dynamic_cast<T*>(property.get())) return *derived;
        return static_cast<T&>(Add(std::make_unique<T>()));
    }
    // Returns the property with this class name, creating it on first use. Returns null if there is no such class.
    PropertyBase* Get(const std::string& type);

    StatePtr GetState() override;
    bool ApplyState(const StateMicroSaveData& data) override;

private:
    PropertyBase* Find(const std::type_info& type) const;
    PropertyBase& Add(std::unique_ptr<PropertyBase> property);

    std::vector<std::unique_ptr<PropertyBase>> m_Types; // at most one of each class, in the order of first use
};

class CharacterProperties final : public ObjectProperties {};

// Read and write a flag of the object that `sibling` is on. An object without ObjectProperties has all flags off.
template <class Flag>
bool IsFlagOn(const Component& sibling) {
    bool on = false;
    sibling.ForEach<ObjectProperties>(In::Object, [&on](ObjectProperties& flags) { on = flags.Get<Flag>().IsOn(); });
    return on;
}
template <class Flag>
void SetFlag(const Component& sibling, bool on) {
    sibling.ForEach<ObjectProperties>(In::Object, [on](ObjectProperties& flags) { flags.Get<Flag>().SetOn(on); });
}

} // namespace game
