#pragma once

#include "game/characters/mounts/character_trigger.h"
#include "game/characters/mounts/mount.h"
#include "game/world/physics/physics_body.h"

namespace game {

class PhysicsSingleCircle;

// A trigger that tracks the dragged items above it, so that the character can reach for them. Its circle grows
// meanwhile: the arm moves, and the item must not slip out of reach.
class CharacterHoverTrigger : public CharacterTrigger {
public:
    void FirstFrameStep() override { ResizeCircle(); }
    bool HasTargets() const;
    // Makes a hand ignore the item until it has left and comes back. The chest can't follow it, so the arms go on
    // reaching for what it held.
    void StopReaching(game::Mount& item) {
        if (m_Collider) TargetExits(&item);
    }
    void Fields(FieldList&) override;

protected:
    // Returns false for a body on another object. Such a drop zone accepts items, but must not move the arms: leaving
    // it would lower an arm that the item is still touching.
    bool IsHoverBody(const PhysicsBody& own) const;
    // Both return whether the set changed.
    bool AddTarget(game::Mount& item);
    bool RemoveTarget(game::Mount& item);
    // Track `item`, which may be null, if both sides agree to mount, and refresh the arms.
    void TargetEnters(game::Mount* item);
    void TargetExits(game::Mount* item);

    Ref<PhysicsSingleCircle> m_Collider; // null for a body that keeps its size
    float m_StardedColliderRadius = 0, m_OnTriggerColliderAddRadius = 0;

private:
    void ResizeCircle();

    Refs<game::Mount> m_HandTargets;
};

// A trigger that takes only one class of items.
template <class Item>
class CharacterItemTrigger : public CharacterHoverTrigger {
public:
    void ColliderEnters(PhysicsBody& p, PhysicsBody& ownCollider) override {
        if (IsHoverBody(ownCollider)) TargetEnters(p.GetRoot().Get<Item>());
    }
    void ColliderExits(PhysicsBody& p, PhysicsBody& ownCollider) override {
        if (IsHoverBody(ownCollider)) TargetExits(p.GetRoot().Get<Item>());
    }
    bool CanMount(game::Mount& mount) override {
        return dynamic_cast<Item*>(&mount) && CharacterHoverTrigger::CanMount(mount);
    }
};

} // namespace game
