#pragma once

#include "game/things/objects/interactable_object.h"
#include "game/things/objects/save_hooks.h"

namespace game {

// Marks the root of an object. The object is known by its id, which is its scene name.
class ObjectBase : public InteractableObject {
public:
    // "Bed (2)" becomes "Bed".
    virtual void SetId(std::string id);
    const std::string& GetId() const { return Host().Name(); }
    // Where the object's parent is: the names from the top of the scene down to it, joined by "/", or from the nearest
    // object that it is part of, whose id stands in round brackets.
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
    void Fields(FieldList&) override;

private:
    uint32_t m_CollisionMask; // layers of ground that it lands on
protected:
    SemiDynamicObject();
};

} // namespace game
