#pragma once

#include "engine/objects/component_class.h"
#include "game/world/objects/interactable_object.h"

namespace game {

class ObjectInstanceCreatorMicroSaveData final : public StateMicroSaveData {
public:
    int32_t Index = 0;
    RECORD(StateMicroSaveData, Index)
};

// A dispenser: a touch creates a copy of one of its templates, and the finger goes on dragging the copy. All creating
// functions return null if there is no template.
class ObjectInstanceCreator : public InteractableObject {
public:
    static constexpr int NoFinger = -1;

    void ActionDown(Vector3 mousePosition, int index) override;
    bool ApplyState(const StateMicroSaveData& data) override;
    StatePtr GetState() override;

    // Creates the next object and hands it to the finger. With NoFinger, drops it at `position`.
    virtual SceneObject* CreateObjectInstance(Vector3 position, int fingerIndex);
    // Create a small copy at the dispenser, without a placement model: of the next template in turn, of a given one,
    // of a random one. Only the first advances the turn.
    virtual SceneObject* CreateObject();
    virtual SceneObject* CreateObject(int index);
    virtual SceneObject* CreateObject(const SceneObject& source);
    virtual SceneObject* CreateObjectRandom();
    // Returns true if the object is a copy of one of the templates.
    bool Creates(const SceneObject& object) const;

    void SetPossibleObjects(Refs<SceneObject> templates) { m_PossibleObjectsToCreate = std::move(templates); }
    void Fields(FieldList&) override;

protected:
    int TemplateCount() const { return static_cast<int>(m_PossibleObjectsToCreate.size()); }

    Refs<SceneObject> m_PossibleObjectsToCreate;
    float m_InitialScale = 0.05f; // the copy's first placement model grows it to 1
    int32_t m_Index = 0;          // of the next template
};

// A dispenser that only code operates.
class ObjectInstanceCreatorNoClick : public ObjectInstanceCreator {
public:
    void ActionDown(Vector3, int) override {}
};

// Logs an error that the object has no such component, and destroys it.
void RejectCreated(SceneObject& created, const std::string& component);

// Returns the component for which the caller had the object created, or null if there is no object. An object without
// one comes from a wrong template and is rejected.
template <class T>
T* ExpectCreated(SceneObject* created) {
    T* found = created ? created->Get<T>() : nullptr;
    if (created && !found) RejectCreated(*created, ClassOf<T>().name);
    return found;
}

} // namespace game
