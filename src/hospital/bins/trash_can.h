#pragma once

#include "game/abilities/holders/simple_holders.h"

namespace game {
class DynamicObject;
}

namespace hospital {

// Destroys the recyclable objects that are dropped into it.
class TrashCan : public SnapperHolderDestroy {
public:
    void EnableStep() override { m_TrashTargets.clear(); }
    bool CanSnapOnlyObjectTest(Snapper& snapper) const override;
    void Snap(Snapper& snapper) override;
    void ColliderEnters(PhysicsBody& body, PhysicsBody& own) override;
    void ColliderExits(PhysicsBody& body, PhysicsBody& own) override;

    // Forgets that the object is over the bin, without closing it.
    virtual void ClearTarget(Snapper& snapper);
    virtual bool HasTargets() const { return !m_TrashTargets.empty(); }
    // Called when the first recyclable object is carried over the bin, and when the last one is carried away.
    virtual void Open() {}
    virtual void Close() {}

private:
    Refs<DynamicObject> m_TrashTargets;
};

} // namespace hospital
