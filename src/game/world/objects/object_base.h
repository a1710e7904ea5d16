#pragma once

#include "game/world/objects/interactable_object.h"
#include "game/world/objects/save_hooks.h"

namespace game {

// The root component of a game object. The object's id is its host's name.
class ObjectBase : public InteractableObject {
public:
    // Sets the id, dropping a copy suffix: "Bed (2)" becomes "Bed".
    virtual void SetId(std::string id);
    const std::string& GetId() const { return Host().Name(); }
    // Returns the "/"-separated path of the object's parent. It starts at the scene root, or at the nearest enclosing
    // ObjectBase, whose id is then written in parentheses.
    std::string GetSavePath() const;
};

// A fixed object: a piece of furniture, a machine.
class StaticObject : public ObjectBase, public IDispose {
public:
    void FirstFrameStep() override;
    void DestroyStep() override { Dispose(); }
    void Dispose() override;

private:
    bool m_Registered = false;
};

// An object that can land on the ground.
class SemiDynamicObject : public ObjectBase {
public:
    uint32_t GetMask() const { return m_CollisionMask; }
    void SetMask(uint32_t mask) { m_CollisionMask = mask; }
    // Returns true for the mask of people, robots and wheelchairs, which fall past shelves.
    static bool IsTooLargeForShelves(uint32_t mask);
    void Fields(FieldList&) override;

private:
    uint32_t m_CollisionMask; // the ground layers that it lands on
protected:
    SemiDynamicObject();
};

} // namespace game
