#pragma once

#include "game/abilities/actions/audio_while_dragging.h"

#include <vector>

namespace game {

struct InteractionTimeEntity {
    float m_Time = 0; // the distance of rubbing left for one target, in units
};

// Plays a loop while the held object moves over a target: an object with a component of the class given to SetType.
class LoopSoundWhileDraggingWithInteractionTargets : public AudioWhileDragging {
public:
    void FirstFrameStep() override;
    void ColliderEnters(PhysicsBody& p, PhysicsBody& ownCollider) override;
    void ColliderExits(PhysicsBody& p, PhysicsBody&) override { ColliderExitsBase(p); }
    // Also uses up the first target's distance.
    void Drag(Vector3 distance) override;
    // Takes CastsTo<Class>.
    void SetType(const Casts& type) { m_Type = &type; }

protected:
    virtual void ColliderEntersBase(PhysicsBody& p, float time);
    virtual void ColliderExitsBase(PhysicsBody& p);
    virtual bool InteractionTest(Component& /*o*/) { return true; }
    virtual void InteractionAdded(Component& /*o*/) {}
    virtual void InteractionRemoved(Component& /*o*/) {}
    virtual void InteractionUpdate(Component& /*o*/, InteractionTimeEntity& entity, float value) {
        entity.m_Time -= value;
    }
    virtual bool InteractionMustBeFinished(Component& /*o*/, InteractionTimeEntity& /*entity*/) { return true; }

private:
    struct Contact {
        Ref<PhysicsBody> body;
        Ref<Component> target;
    };
    struct Target {
        Ref<Component> component;
        InteractionTimeEntity entity;
    };
    std::vector<Ref<Component>> TargetsOf(PhysicsBody& p);
    void RemoveTarget(Component& o);
    void ForgetDestroyed();

    const Casts* m_Type = nullptr;
    std::vector<Contact> m_Bodies;
    std::vector<Target> m_Target;
};

} // namespace game
