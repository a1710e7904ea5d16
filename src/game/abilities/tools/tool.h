#pragma once

#include "game/world/objects/interactable_object.h"
#include "game/world/objects/save_hooks.h"

namespace game {

// The part of Tool<T> that doesn't depend on T.
class ToolBase : public InteractableObject, public IPostLoad {
public:
    void ActionStay(Vector3 mousePosition) override;
    void ActionUp(Vector3 mousePosition) override;
    void ColliderEnters(PhysicsBody& p, PhysicsBody& ownCollider) override;
    void ColliderExits(PhysicsBody& p, PhysicsBody& ownCollider) override;
    void PostLoad() override { Refresh(); }
    // Called when m_Bodies changes, on release and after a load. Emits particles while the tool IsWorking.
    virtual void Refresh();
    void Fields(FieldList&) override;

protected:
    // Returns true while the tool is held against at least one marked body.
    bool IsWorking() const;
    void EnableParticles(bool emit) const;

    Ref<SceneObject> m_ParticlesTransform; // the root of its particle effect; may be null
    // The marked bodies that touch the tool. A destroyed body reports no exit: its entry is null until the next frame.
    Refs<PhysicsBody> m_Bodies;

private:
    virtual bool IsMarked(const SceneObject& bodyHost) const = 0;
};

// A hand tool that tracks the physics bodies whose scene objects carry the marker component T. Contacts are only
// reported while the tool is held, by the DynamicObject on its root.
template <class T>
class Tool : public ToolBase {
    bool IsMarked(const SceneObject& bodyHost) const final { return bodyHost.Get<T>() != nullptr; }
};

} // namespace game
