#include "game/world/placement/snap_placement_model.h"

#include "game/base/frame/guarded.h"
#include "game/world/objects/behaviour_model_base.h"
#include "game/world/snap/snapper_holder.h"
#include "library/core/motion/tween_entities.h"

namespace game {

static constexpr float GlideSeconds = 0.3f;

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
        .Set(position, GlideSeconds)
        .Next()
        .New<LocalRotationTA>()
        .Set(seat.LocalRotation, GlideSeconds)
        .Next()
        .New<LocalScaleTA>()
        .Set(seat.LocalScale, GlideSeconds)
        .Next()
        .FinishMethod(WhenTweensFinish())
        .Go();
}

void SeatingPlacementModel::InstantFinalization() {
    const auto& seat = ParametersAs<SeatParams>();
    Run<TweenAdaptive>([](TweenAdaptive& tween) { tween.Stop(); });
    GetTransform().SetLocalPosition(seat.LocalPosition);
    GetTransform().SetLocalAngles(seat.LocalRotation);
    GetTransform().SetLocalScale(seat.LocalScale);
    Finalization();
}

// The finish callback may eject the object again. If it throws, the object still comes to rest.
void SeatingPlacementModel::Finalization() {
    m_Parent->UnLockBySession(m_Session + std::to_string(HashCode()));
    if (auto& finished = ParametersAs<SeatParams>().ActionFinished) Guarded(finished);
    if (!m_Destructed) m_Parent->CreatePlacementModel(m_Rest, "");
}

// ---- snap

void StandardSnapPlacementModel::Construct() {
    const auto& snap = ParametersAs<SnapParams>();
    Lock();
    SceneObject& object = GetTransform();
    object.SetParent(&*snap.Parent);
    if (snap.DelayedZet) return Glide(SetZet(snap.LocalPosition, object.LocalPosition().z));
    object.SetPosition(SetZet(object.Position(), snap.Parent->Position().z + snap.LocalPosition.z));
    Glide(snap.LocalPosition);
}

void StandardSnapJumpyInPlacementModel::Construct() {
    StandardSnapPlacementModel::Construct();
    const auto& snap = ParametersAs<SnapParams>();
    TweenAdaptive::Begin(GetTransform())
        .Stop()
        .New<LocalRotationTA>()
        .Set(snap.LocalRotation, GlideSeconds)
        .Next()
        .New<LocalScaleTA>()
        .Set(snap.LocalScale, GlideSeconds)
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
    Glide(SetZet(mount.LocalPosition, object.LocalPosition().z));
}

} // namespace game
