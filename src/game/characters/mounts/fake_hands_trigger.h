#pragma once

#include "game/characters/mounts/hover_trigger.h"
#include "game/characters/mounts/mount.h"

namespace game {

// An item that acts on hands without being held, such as a sanitizer.
class FakeHandsMount : public Mount {
public:
    // Called after every Add, and after each Remove that changed m_Characters.
    virtual void Refresh() {}
    virtual void Add(ObjectBase& character);
    virtual void Remove(ObjectBase& character);
    bool HasTargets() const;

protected:
    Refs<ObjectBase> m_Characters; // those with a CharacterFakeHandsActionTrigger under the item
};

// Keeps a FakeHandsMount's body enabled only while the item is pressed.
class FakeHandsMountPass final : public InteractableObject {
public:
    void FirstFrameStep() override { EnableBody(m_Pressed); }
    void ActionDown(Vector3 mousePosition, int index) override;
    void ActionUp(Vector3 mousePosition) override;
    void Fields(FieldList&) override;

private:
    void EnableBody(bool on);

    Ref<PhysicsBody> m_Collider;
};

// Takes nothing: raises the arm towards a FakeHandsMount above the hand.
class CharacterFakeHandsTrigger : public CharacterHoverTrigger {
public:
    void ColliderEnters(PhysicsBody& p, PhysicsBody& ownCollider) override;
    void ColliderExits(PhysicsBody& p, PhysicsBody& ownCollider) override;
    bool CanMount(game::Mount&) override { return false; }
    virtual void OnColliderEnter(FakeHandsMount&) { RefreshHandsCenter(); }
    virtual void OnColliderExit(FakeHandsMount&) { RefreshHandsCenter(); }
};

// Instead of raising the arm, adds the character to the item's set.
class CharacterFakeHandsActionTrigger final : public CharacterFakeHandsTrigger {
public:
    void OnColliderEnter(FakeHandsMount& mount) override;
    void OnColliderExit(FakeHandsMount& mount) override;
};

} // namespace game
