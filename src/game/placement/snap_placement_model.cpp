#include "game/placement/snap_placement_model.h"

#include "game/objects/behaviour_model_base.h"
#include "game/physics/physics_body.h"
#include "game/snap/snapper_holder.h"
#include "library/core/motion/tween_entities.h"

namespace game {

static constexpr float g_GlideSeconds = 0.3f;

using SeatParams = StandardMountSnapPlacementModelParams;
using SnapParams = StandardSnapPlacementModelParams;

StandardMountSnapPlacementModelParams::StandardMountSnapPlacementModelParams(Ref<SceneObject> parent,
                                                                             Vector3 localPosition,
                                                                             Vector3 localRotation, Vector3 localScale,
                                                                             Action<> actionFinished)
    : Parent(parent)
    , LocalRotation(localRotation)
    , LocalPosition(localPosition)
    , LocalScale(localScale)
    , ActionFinished(std::move(actionFinished)) {}

StandardSnapPlacementModelParams::StandardSnapPlacementModelParams(Ref<SceneObject> parent, Vector3 localPosition,
                                                                   bool delayedZet, Vector3 localRotation,
                                                                   Vector3 localScale, Ref<SnapperHolder> holder,
                                                                   Action<> actionFinished)
    : StandardMountSnapPlacementModelParams(parent, localPosition, localRotation, localScale, std::move(actionFinished))
    , DelayedZet(delayedZet)
    , Holder(holder) {}

StandardSnapJumpyInPlacementModelParams::StandardSnapJumpyInPlacementModelParams(
    Ref<SceneObject> parent, Vector3 localPosition, Vector3 localRotation, Vector3 localScale, Action<> actionFinished,
    float inY, Ref<SnapperHolder> holder)
    : StandardSnapPlacementModelParams(parent, localPosition, false, localRotation, localScale, holder,
                                       std::move(actionFinished))
    , In(inY) {}

// ---- seating

void SeatingPlacementModel::Lock() { m_Parent->LockBySession(m_Session + std::to_string(HashCode())); }

void SeatingPlacementModel::Glide(Vector3 position) {
    const auto& seat = ParametersAs<SeatParams>();
    TweenAdaptive::Begin(GetTransform())
        .Stop()
        .New<LocalPositionTA>()
        .Set(position, g_GlideSeconds)
        .Next()
        .New<LocalRotationTA>()
        .Set(seat.LocalRotation, g_GlideSeconds)
        .Next()
        .New<LocalScaleTA>()
        .Set(seat.LocalScale, g_GlideSeconds)
        .Next()
        .FinishMethod(WhenTweensFinish())
        .Go();
}

void SeatingPlacementModel::PutInPlace() {
    const auto& seat = ParametersAs<SeatParams>();
    Run<TweenAdaptive>([](TweenAdaptive& tween) { tween.Stop(); });
    GetTransform().SetLocalPosition(seat.LocalPosition);
    GetTransform().SetLocalAngles(seat.LocalRotation);
    GetTransform().SetLocalScale(seat.LocalScale);
}

void SeatingPlacementModel::Finalization() {
    m_Parent->UnLockBySession(m_Session + std::to_string(HashCode()));
    RunChilds<PhysicsBody>([](PhysicsBody& body) { body.Refresh(); });
    if (auto& finished = ParametersAs<SeatParams>().ActionFinished) finished();
    Run<BehaviourModelBase>([this](BehaviourModelBase& model) { model.CreatePlacementModel(m_Rest, ""); });
}

void SeatingPlacementModel::InstantFinalization() {
    PutInPlace();
    Finalization();
}

// ---- snap

void StandardSnapPlacementModel::Construct() {
    auto& snap = ParametersAs<SnapParams>();
    Lock();
    SceneObject& object = GetTransform();
    object.SetParent(&*snap.Parent);
    m_TargetLocalZet = snap.LocalPosition.z;
    if (snap.DelayedZet)
        snap.LocalPosition.z = object.LocalPosition().z;
    else
        object.SetPosition(SetZet(object.Position(), snap.Parent->Position().z + snap.LocalPosition.z));
    Glide(snap.LocalPosition);
}

void StandardSnapPlacementModel::AllTweensFinished() {
    auto parameters = m_Parameters; // the resting model takes this one's place
    Finalization();
    auto& snap = dynamic_cast<SnapParams&>(*parameters);
    snap.LocalPosition.z = m_TargetLocalZet;
    GetTransform().SetLocalPosition(snap.LocalPosition);
}

// A holder that is gone must not keep the world from being saved.
void StandardSnapPlacementModel::InstantFinalization() {
    try {
        ParametersAs<SnapParams>().LocalPosition.z = m_TargetLocalZet;
        SeatingPlacementModel::InstantFinalization();
    } catch (const std::exception&) {
    }
}

void StandardSnapJumpyInPlacementModel::Construct() {
    StandardSnapPlacementModel::Construct();
    const auto& snap = ParametersAs<SnapParams>();
    TweenAdaptive::Begin(GetTransform())
        .Stop()
        .New<LocalRotationTA>()
        .Set(snap.LocalRotation, g_GlideSeconds)
        .Next()
        .New<LocalScaleTA>()
        .Set(snap.LocalScale, g_GlideSeconds)
        .Next()
        .FinishMethod(WhenTweensFinish())
        .Go();
}

// ---- mount

void StandardMountPlacementModel::Construct() {
    const auto& mount = ParametersAs<SeatParams>();
    Lock();
    SceneObject& object = GetTransform();
    object.SetParent(&*mount.Parent);
    object.SetLocalRotation({});
    Glide(SetZet(mount.LocalPosition, object.LocalPosition().z));
}

void StandardMountPlacementModel::AllTweensFinished() {
    auto parameters = m_Parameters;
    Finalization();
    GetTransform().SetLocalPosition(dynamic_cast<SeatParams&>(*parameters).LocalPosition);
}

} // namespace game
