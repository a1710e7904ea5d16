/*
 * Keeps a list of the recyclable objects that a finger holds over the bin, and calls Open and
 * Close as that list fills and empties. Collider events add and remove entries. A drop takes its
 * object off the list without calling Close, which leaves the closing motion to the subclass.
 */
#include "hospital/bins/trash_can.h"

#include "game/world/objects/dynamic_object.h"
#include "game/world/snap/snapper.h"

namespace hospital {

bool TrashCan::CanSnapOnlyObjectTest(Snapper& snapper) const {
    auto* object = snapper.Host().Get<DynamicObject>();
    return object && object->CanRecycle();
}

void TrashCan::Snap(Snapper& snapper) {
    SnapperHolderDestroy::Snap(snapper);
    ClearTarget(snapper);
}

void TrashCan::ColliderEnters(PhysicsBody& body, PhysicsBody&) {
    auto* object = body.GetRoot().Get<DynamicObject>();
    if (!object || !object->CanRecycle() || !object->IsPressed() || m_TrashTargets.Contains(object)) return;
    m_TrashTargets.RemoveDead(); // a destroyed body reports no exit
    // This test must follow RemoveDead and precede push_back: a dead entry left in the list, or
    // the new one, would make it look occupied and Open would be skipped.
    if (!HasTargets()) Open();
    m_TrashTargets.push_back(object);
}

void TrashCan::ColliderExits(PhysicsBody& body, PhysicsBody&) {
    auto* object = body.GetRoot().Get<DynamicObject>();
    if (!object || !m_TrashTargets.Contains(object)) return;
    m_TrashTargets.Remove(object);
    m_TrashTargets.RemoveDead();
    if (!HasTargets()) Close();
}

void TrashCan::ClearTarget(Snapper& snapper) { m_TrashTargets.Remove(snapper.Host().Get<DynamicObject>()); }

} // namespace hospital
