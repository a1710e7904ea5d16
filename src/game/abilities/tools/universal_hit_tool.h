#pragma once

#include "game/world/objects/interactable_object.h"

namespace game {

// Base class of the objects that a UniversalHitTool strikes. Sits on the object's root.
class UniversalToolHitTarget : public Component {
public:
    // Called for each blow, with the world point where it lands.
    virtual void Hit(Vector3 /*position*/) {}
    virtual bool IsAvailable() { return true; }
};

// The part of UniversalHitTool<T> that doesn't depend on T.
class UniversalHitToolBase : public InteractableObject {
public:
    void ActionUp(Vector3 mousePosition) override;
    void ActionStay(Vector3 mousePosition) override;
    void ColliderEnters(PhysicsBody& p, PhysicsBody& ownCollider) override;
    void ColliderExits(PhysicsBody& p, PhysicsBody& ownCollider) override;
    // Lines the head up with the target `t`.
    virtual void SetTraget(SceneObject& t);
    // The swing: StartHit raises the head, then Hit and Back alternate until StopAction.
    virtual void StartHit();
    virtual void Hit();
    virtual void Back();
    // Forgets the targets and returns the head to rest, at once if `silent`.
    virtual void StopAction(bool silent);
    void Fields(FieldList&) override;

protected:
    // Drops destroyed and unavailable targets, and stops the swing with the last one.
    void CleanTargets();

    Ref<SceneObject> m_OffsetTransform; // shifts to line the head up
    Ref<SceneObject> m_RotorTransform;  // swings
    Vector3 m_Offset;                   // of the head from the target
    Ref<SceneObject> m_HitPosition;
    Refs<SceneObject> m_Target; // in the order they were touched

private:
    virtual UniversalToolHitTarget* TargetOn(const SceneObject& root) const = 0;
    bool CanHit(const Ref<SceneObject>& root) const;
    void Turn(float degrees, float seconds, Action<> then);
    void Shift(Vector2 localPosition, float seconds);
};

// A hammer: while it is held against objects with a target component T, it strikes the first one over and over.
template <class T>
class UniversalHitTool : public UniversalHitToolBase {
    UniversalToolHitTarget* TargetOn(const SceneObject& root) const final { return root.Get<T>(); }
};

} // namespace game
