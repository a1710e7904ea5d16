#include "game/world/snap/snapper.h"

#include "engine/objects/component_class.h"
#include "game/world/objects/behaviour_model_base.h"
#include "game/world/objects/object_base.h"
#include "game/world/objects/object_bottom.h"
#include "game/world/physics/physics_manager.h"
#include "game/world/placement/snap_placement_model.h"
#include "game/world/snap/snapper_holder.h"
#include "library/core/transform_exts.h"

#include <algorithm>

namespace game {

static std::vector<PhysicsBody*> OwnBodies(const Snapper& snapper) {
    std::vector<PhysicsBody*> own = Misc::FindComponentsWithTreeException<PhysicsBody, ObjectBase>(snapper.Host());
    std::erase_if(own, [](PhysicsBody* body) { return body->GetBodyType() != PhysicsBodyType::Snapper; });
    return own;
}

bool Snapper::TakesPassengers() const { return !m_SnapperHolderParent || m_SnapperHolderParent->TakesPassengers(); }

Action<> Snapper::WayBack() {
    if (!m_SnapperHolderParent) return {};
    return [holder = m_SnapperHolderParent, snapper = Ref(this)] {
        if (holder && snapper && holder->CanSnap(*snapper)) holder->Snap(*snapper);
    };
}

// Releases the object from its holder when a finger picks it up.
void Snapper::ActionDown(Vector3 mousePosition, int index) {
    for (PhysicsBody* body : OwnBodies(*this)) body->StartCollisionTracking(PhysicsBodyType::SnapperHolder);
    m_LastHolder = m_SnapperHolderParent;
    if (m_SnapperHolderParent) m_SnapperHolderParent->Release(*this);
    m_SnapperHolderParent = nullptr;
    InteractableObject::ActionDown(mousePosition, index);
}

// Ends the contacts first: their callbacks may destroy a holder.
void Snapper::ActionUp(Vector3 mousePosition) {
    for (PhysicsBody* body : OwnBodies(*this)) body->StopCollisionTracking();
    if (PhysicsManager::Instance) OfferSnaps();
    InteractableObject::ActionUp(mousePosition);
}

// A closed door hides the shelf behind it.
void Snapper::OfferSnaps() {
    PhysicsManager& physics = *PhysicsManager::Instance;
    std::vector<Ref<PhysicsBody>> nearest;
    for (const auto& contact : physics.TouchedBy(Host(), PhysicsBodyType::Snapper, PhysicsBodyType::SnapperHolder))
        if (!physics.IsHidden(*contact.other)) nearest.push_back(contact.other);
    Vector2 here = Host().Position().XY();
    std::ranges::stable_sort(
        nearest, {}, [here](const Ref<PhysicsBody>& body) { return Distance(here, body->Host().Position().XY()); });
    for (const Ref<PhysicsBody>& body : nearest) {
        SnapperHolder* accepting = nullptr;
        body->GetRoot().ForEach<SnapperHolder>(In::Object, [&](SnapperHolder& holder) {
            if (!accepting && holder.CanSnap(*this)) accepting = &holder;
        });
        if (!accepting) continue;
        SceneObject* spot = accepting->GetSnapTransform(accepting->GetFreeSpotIndex(nullptr));
        if (!spot) continue;
        auto snap = [holder = Ref(accepting), snapper = Ref(this)] { holder->Snap(*snapper); };
        AddInteraction(*this, *accepting, snap, spot->Position().z);
    }
}

void Snapper::OnSnapped(SnapperHolder& holder, SceneObject& spot, bool effect) {
    OnSnappedSilent(holder);
    if (!holder.SetPlacementOnSnap(*this, spot, effect)) SetPlacementOnSnaped(holder, spot, effect);
}

void Snapper::SetPlacementOnSnaped(SnapperHolder& holder, SceneObject& spot, bool effect) {
    TakeSeat(holder, {spot, GetPositionOffset(holder), GetRotationOffset(holder)}, effect);
}

void Snapper::TakeSeat(SnapperHolder& holder, const Seat& seat, bool effect) {
    Action<> arrived = [effect, snapper = Ref(this), into = Ref(&holder)] {
        if (!effect || !snapper || !into) return;
        snapper->PlayEffects(*into);
        into->PlayEffects(*snapper);
    };
    auto params = std::make_shared<StandardSnapPlacementModelParams>(&seat.spot, seat.position, seat.delayedZet,
                                                                     seat.angles, Vector3::One(), &holder, arrived);
    Run<BehaviourModelBase>([&params](BehaviourModelBase& model) { model.CreatePlacementModel("Snap", "", params); });
}

Vector3 Snapper::GetRotationOffset(SnapperHolder& holder) const {
    const std::string& name = holder.GetSnapperHolderTransformName();
    SceneObject* point = name.empty() ? nullptr : Host().Find(name);
    return point ? point->LocalAngles() : Vector3();
}

Vector3 Snapper::GetPositionOffset(SnapperHolder& holder) const {
    const std::string& name = holder.GetSnapperHolderTransformName();
    if (name.empty()) return {};
    Vector3 offset;
    if (SceneObject* point = FindInObjectScope(name)) { // not that of a thing in the hand
        ObjectBase* root = GetParentObject();
        offset = -(root ? root->Host() : Host()).LocalPoint(point->Position());
    } else if (name == "SHTransBottom") {
        Run<ObjectBottom>([&offset](ObjectBottom& bottom) { offset = -bottom.GetOffset(); });
    }
    return Quaternion::FromAngles(GetRotationOffset(holder)) * offset;
}

COMPONENTS(Snapper)

} // namespace game
