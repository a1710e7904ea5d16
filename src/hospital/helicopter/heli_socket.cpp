#include "hospital/helicopter/heli_socket.h"

#include "game/abilities/switches/doors.h"
#include "game/world/objects/behaviour_model_base.h"
#include "game/world/snap/data_snapper_holder.h"
#include "game/world/snap/snapper.h"
#include "hospital/helicopter/heli_control.h"

#include <algorithm>

namespace hospital {

FIELDS(HeliSocketSnapperHolder, SnapperHolder, m_Heli, m_OpenLidCollider, m_HelicopterDoors)

bool HeliSocketSnapperHolder::CanSnapOnlyObjectTest(Snapper& snapper) const {
    return Parameters() && std::ranges::count(Parameters()->m_SnapNames, snapper.Host().Name()) > 0;
}

// Most things have a Snapper, so the name is tested too: the lid mustn't open for a passing teddy.
void HeliSocketSnapperHolder::ColliderEnters(PhysicsBody& p, PhysicsBody&) {
    auto* snapper = p.GetRoot().Get<Snapper>();
    if (!snapper || !snapper->CanBeSnapped(*this) || !CanSnapOnlyObjectTest(*snapper)) return;
    _readyToSnapBodies.push_back(&p);
    UpdateDoors();
}

// A released plug loses its contacts just before it snaps. The delay keeps the lid open meanwhile.
void HeliSocketSnapperHolder::ColliderExits(PhysicsBody& p, PhysicsBody&) {
    if (_readyToSnapBodies.Remove(&p)) Routines::StartFree(UpdateDoorsNextFrame(), this);
}

Routine HeliSocketSnapperHolder::UpdateDoorsNextFrame() {
    co_yield NextFrame;
    UpdateDoors();
}

void HeliSocketSnapperHolder::UpdateDoors() {
    bool open = !_readyToSnapBodies.empty() || GetSnappedCount() > 0;
    m_OpenLidCollider->EnableBy(!open, std::to_string(HashCode()));
    m_HelicopterDoors->SetOnOutside(open, false);
}

void HeliSocketSnapperHolder::SnapSilent(Snapper&) { m_Heli->ResetFlyOutTimer(); }

void HeliSocketSnapperHolder::Release(Snapper& snapper) {
    SnapperHolder::Release(snapper);
    m_Heli->ResetFlyOutTimer();
}

void HeliSocketSnapperHolder::UnSnapForced() {
    Snapper* plug = GetAnySnappedSnapper();
    if (!plug) return;
    plug->OnReleased(*this);
    plug->Run<BehaviourModelBase>([](BehaviourModelBase& model) {
        model.UnLockForced(); // a plug that is still gliding in holds the lock
        model.CreatePlacementModel("PostDrag", "");
    });
    UpdateDoors();
}

COMPONENTS(HeliSocketSnapperHolder)

} // namespace hospital
