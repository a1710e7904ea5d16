/*
 * Switches a disc between its case and its bare look as it enters and leaves the television's
 * collider, and keeps a list of the opened ones.
 */
#include "hospital/television/tv_disc.h"

#include "engine/records/fields.h"
#include "game/world/objects/dynamic_object.h"
#include "game/world/physics/physics_body.h"
#include "library/core/show_only.h"

namespace hospital {

FIELDS(TVDisc, AdvancedSceneBehaviour, m_Type, m_FoldedTransforms)

void TVDisc::SetFoldered(bool folded) { ShowOnly(m_FoldedTransforms, folded ? 0 : 1); }

void TVMachineSnapperCollision::ColliderEnters(PhysicsBody& p, PhysicsBody&) {
    auto* object = p.GetRoot().Get<DynamicObject>();
    auto* disc = p.GetRoot().Get<TVDisc>();
    // A disc that isn't held on entry stays in its case.
    if (!object || !object->IsPressed() || !disc) return;
    disc->SetFoldered(false);
    _discs.push_back(disc);
}

void TVMachineSnapperCollision::ColliderExits(PhysicsBody& p, PhysicsBody&) {
    auto* disc = p.GetRoot().Get<TVDisc>();
    if (!disc) return;
    // Whether it is held doesn't matter here, so a disc dropped over the television still closes
    // on leaving.
    disc->SetFoldered(true);
    _discs.Remove(disc);
}

COMPONENTS(TVDisc, TVMachineSnapperCollision)

} // namespace hospital
