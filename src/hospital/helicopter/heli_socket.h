#pragma once

#include "game/world/snap/snapper_holder.h"

namespace game {
class DoorsWithAnimation;
}

namespace hospital {

class HeliControl;

// The helicopter's charging socket. Its lid opens while the plug is near it or in it.
class HeliSocketSnapperHolder final : public SnapperHolder {
public:
    bool CanSnapOnlyObjectTest(Snapper& snapper) const override;
    void ColliderEnters(PhysicsBody& p, PhysicsBody& ownCollider) override;
    void ColliderExits(PhysicsBody& p, PhysicsBody& ownCollider) override;
    void SnapSilent(Snapper& snapper) override;
    void Release(Snapper& snapper) override;
    void UpdateDoors();
    // Sends the plug home, if it is in.
    void UnSnapForced();
    void Fields(FieldList&) override;

private:
    Routine UpdateDoorsNextFrame();

    Ref<HeliControl> m_Heli;
    Ref<PhysicsBody> m_OpenLidCollider; // lets a finger work the lid while no plug holds it open
    Ref<DoorsWithAnimation> m_HelicopterDoors;
    Refs<PhysicsBody> _readyToSnapBodies;
};

} // namespace hospital
