#include "hospital/robots/tracks.h"

#include "engine/basics/time.h"
#include "game/world/objects/object_base.h"
#include "game/world/physics/physics_shapes.h"
#include "game/world/registry/object_registries.h"
#include "hospital/robots/robot_behaviour_model.h"
#include "hospital/robots/robot_placement_models.h"
#include "library/core/geometry/geometry.h"
#include "library/core/motion/tween_entities.h"

namespace hospital {

namespace {
using Track = Refs<SceneObject>;

constexpr float DropRadius = 0.3f, DoorReach = 1;
constexpr float TurnSeconds = 0.4f, SettleSeconds = 0.4f, WaitSeconds = 5;

int LastIndex(const Track& track) { return static_cast<int>(track.size()) - 1; }
SceneObject& PointAt(const Track& track, int index) { return *track[static_cast<size_t>(index)]; }
Vector2 PlaceOf(const Track& track, int index) { return PointAt(track, index).Position().XY(); }

// Returns the rotation, in degrees, of an object that lies along `direction`.
Vector3 RotationAlong(Vector2 direction, bool flip) {
    return {0, 0, 90 - Geometry::Angle(direction) - (flip ? 0 : 180)};
}

void PutOn(SceneObject& walker, SceneObject& point) {
    walker.SetParent(&point);
    walker.SetLocalPosition({});
    walker.SetLocalRotation({});
}

void PutAtEnd(SceneObject& walker, const Track& track) {
    TweenAdaptive::Begin(walker).Stop();
    PutOn(walker, PointAt(track, LastIndex(track)));
    walker.SetLocalScale(Vector3::One());
}

// Puts the walker on the point `from`, and glides it to `to` as that point's child. Returns the glide's seconds.
float Glide(SceneObject& walker, const Track& track, int from, int to, float speed, Action<> arrived) {
    PutOn(walker, PointAt(track, from));
    walker.SetParent(&PointAt(track, to));
    float seconds = Distance(PlaceOf(track, from), PlaceOf(track, to)) / speed;
    TweenAdaptive& tween = TweenAdaptive::Begin(walker).Stop();
    tween.New<LocalPositionTA>().Set({}, seconds);
    tween.FinishMethod(std::move(arrived)).Go();
    return seconds;
}

void Finalize(const std::shared_ptr<PlacementModelBase>& next) {
    if (next) next->InstantFinalization();
}
} // namespace

FIELDS(AutomaticsTrack, AutomaticsHome, m_Track)
OPERATIONS(AutomaticsTrack, AutomaticsHome, HomePositionFix)
FIELDS(RobotHomeWithTrack, AutomaticsTrack, m_Flip)

void AutomaticsTrack::HomePositionFix() { m_Home->SetPosition(Vector3(PlaceOf(m_Track, 0), m_Home->Position().z)); }

// ---- RobotHomeSnapperHolder

const RobotHomeWithTrack& RobotHomeSnapperHolder::Home() const {
    return *Ref(GetParentObject()->Get<RobotHomeWithTrack>());
}

void RobotHomeSnapperHolder::CreationStep() {
    const Track& track = Home().GetTrack();
    for (int i = 1; i < LastIndex(track); i++) {
        auto& capsule = Host().Add<PhysicsCapsule>();
        capsule.SetEnabled(false);
        capsule.SetBodyType(PhysicsBodyType::SnapperHolder);
        capsule.SetAB(PointAt(track, i), PointAt(track, i + 1));
        capsule.SetRadius(DropRadius);
        capsule.SetEnabled(true);
    }
}

bool RobotHomeSnapperHolder::SetPlacementOnSnap(Snapper& snapper, SceneObject& parent, bool effect) {
    const Track& track = Home().GetTrack();
    Geometry::PointSegmentDistanceResult nearest{.Position = {}, .Distance = std::numeric_limits<float>::max()};
    Vector2 direction;
    for (int i = 1; i < LastIndex(track); i++) {
        Vector2 a = PlaceOf(track, i), b = PlaceOf(track, i + 1);
        auto found = Geometry::PointDistanceToSegment(a, b, snapper.Host().Position().XY());
        if (found.Distance >= nearest.Distance) continue;
        nearest = found;
        direction = b - a;
    }
    Vector3 position(nearest.Position - Host().Position().XY(), 0);
    snapper.TakeSeat(*this, {parent, position, RotationAlong(direction, Home().GetFlip())}, effect);
    return true;
}

// ---- AutomaticsMoveAndTrackPlacementModel

void AutomaticsMoveAndTrackPlacementModel::Construct() {
    AutomaticsMovePlacementModel::Construct();
    BuildPath();
}

void AutomaticsMoveAndTrackPlacementModel::EndPointReached() {
    UnregisterFromOrdering();
    m_Path.reset();
    Parentize(0);
}

void AutomaticsMoveAndTrackPlacementModel::Parentize(int index) {
    m_Index = index + 1;
    float seconds = Glide(GetTransform(), GetTrack(), index, m_Index, m_TrackSpeed, WhenTweensFinish());
    TweenAdaptive::Begin(GetTransform()).New<LocalScaleTA>().Set(Vector3::One(), seconds);
}

void AutomaticsMoveAndTrackPlacementModel::AllTweensFinished() {
    if (m_Index < LastIndex(GetTrack()))
        Parentize(m_Index);
    else
        Finalizing();
}

void AutomaticsMoveAndTrackPlacementModel::InstantFinalization() {
    UnregisterFromOrdering();
    m_Path.reset();
    m_Index = LastIndex(GetTrack());
    PutAtEnd(GetTransform(), GetTrack());
    Finalize(Finalizing());
}

// ---- RobotHomeTrackPlacementModel

void RobotHomeTrackPlacementModel::Construct() {
    RobotBehaviourModel& robot = RobotOf(*this);
    auto home = RegisterManager::Module<StaticObjectsRegistrator>()->GetObjectByKey(robot.GetHomeName());
    m_Home = home->Get<RobotHomeWithTrack>();
    AutomaticsMoveAndTrackPlacementModel::Construct();
    m_Doors.Start(robot, DoorReach);
    m_Wait = WaitSeconds;
}

void RobotHomeTrackPlacementModel::PhysicsStep() {
    if (m_Wait > 0)
        m_Wait -= Time::PhysicsDelta;
    else
        m_Doors.PhysicsStep(m_Direction, DoorReach);
}

void RobotHomeTrackPlacementModel::FrameStep() {
    if (m_Wait <= 0) AutomaticsMoveAndTrackPlacementModel::FrameStep();
}

void RobotHomeTrackPlacementModel::EndPointReached() {
    AutomaticsMoveAndTrackPlacementModel::EndPointReached();
    SetFlip(m_Home->GetFlip());
    m_Climbing = true;
}

void RobotHomeTrackPlacementModel::Parentize(int index) {
    Vector3 angles = GetTransform().LocalAngles();
    AutomaticsMoveAndTrackPlacementModel::Parentize(index);
    GetTransform().SetLocalAngles(angles);
    Vector2 direction = PlaceOf(GetTrack(), index + 1) - PlaceOf(GetTrack(), index);
    TweenAdaptive& tween = TweenAdaptive::Begin(GetTransform());
    tween.New<LocalRotationTA>().Set(RotationAlong(direction, m_Home->GetFlip()), TurnSeconds);
}

std::shared_ptr<PlacementModelBase> RobotHomeTrackPlacementModel::Finalizing() {
    return m_Parent->CreatePlacementModel("HomeIdle", "");
}

void RobotHomeTrackPlacementModel::InstantFinalization() {
    if (std::exchange(m_Climbing, false)) { // the glide would go on, beside the new walk
        TweenAdaptive::Begin(GetTransform()).Stop();
        GetTransform().SetLocalRotation({});
    }
    SetPosition(RobotOf(*this).FindGround().Position);
    m_Wait = WaitSeconds;
    BuildPath();
}

void RobotHomeTrackPlacementModel::Destruct() {
    m_Doors.Release();
    AutomaticsMoveAndTrackPlacementModel::Destruct();
}

// ---- AutomaticsTrackIdlePlacementModel

void AutomaticsTrackIdlePlacementModel::Construct() {
    m_Time = GetIdleTime();
    SetProcessing(m_Time != Forever);
    TweenAdaptive& tween = TweenAdaptive::Begin(GetTransform()).Stop();
    tween.New<LocalPositionTA>().Set({}, SettleSeconds);
    tween.New<LocalScaleTA>().Set(Vector3::One(), SettleSeconds);
    tween.New<LocalRotationTA>().Set({}, SettleSeconds);
    tween.Go();
}

void AutomaticsTrackIdlePlacementModel::PhysicsStep() {
    m_Time -= Time::PhysicsDelta;
    if (m_Time < 0) IdleEnd();
}

void AutomaticsTrackIdlePlacementModel::Destruct() {
    StandardDynamicPlacementModel::Destruct();
    SetProcessing(false);
}

// ---- the glides

void AutomaticsTrackInPlacementModel::Parentize(int index) {
    m_Index = index + 1;
    Glide(GetTransform(), GetTrack(), index, m_Index, m_TrackSpeed, WhenTweensFinish());
    GetTransform().SetLocalScale(Vector3::One());
}

void AutomaticsTrackInPlacementModel::AllTweensFinished() {
    if (m_Index < LastIndex(GetTrack()))
        Parentize(m_Index);
    else
        Finalizing();
}

void AutomaticsTrackInPlacementModel::InstantFinalization() {
    PutAtEnd(GetTransform(), GetTrack());
    Finalize(Finalizing());
}

void AutomaticsTrackOutPlacementModel::Construct() { Parentize(LastIndex(GetTrack())); }

void AutomaticsTrackOutPlacementModel::Parentize(int index) {
    m_Index = index - 1;
    Glide(GetTransform(), GetTrack(), index, m_Index, m_TrackSpeed, WhenTweensFinish());
    GetTransform().SetLocalScale(Vector3::One());
    TweenAdaptive::Begin(GetTransform()).LateFrameStep();
}

void AutomaticsTrackOutPlacementModel::AllTweensFinished() {
    if (m_Index > 0)
        Parentize(m_Index);
    else
        Finalizing();
}

void AutomaticsTrackOutPlacementModel::InstantFinalization() { Finalize(Finalizing()); }

COMPONENTS(AutomaticsTrack, RobotHomeWithTrack, RobotHomeSnapperHolder)

} // namespace hospital
