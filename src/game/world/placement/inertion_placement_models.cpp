#include "game/world/placement/inertion_placement_models.h"

#include "engine/basics/time.h"
#include "engine/objects/layers.h"
#include "game/base/frame/advanced_time_manager.h"
#include "game/world/depth/position_base.h"
#include "game/world/objects/dynamic_object.h"
#include "game/world/objects/object_pick_drop.h"
#include "game/world/placement/inertion_behaviour_model.h"
#include "library/core/motion/tween_entities.h"

#include <algorithm>
#include <cmath>

namespace game {

namespace {

constexpr float SettleSeconds = 0.15f;
constexpr float LandingDistance = 0.1f;
constexpr float FirstFallSpeed = 6, TopFallSpeed = 8; // units a second
constexpr float FallAcceleration = 6;                 // units a second, each second
constexpr float TopDrift = 0.12f;                     // units a physics step
constexpr float DriftLoss = 0.18f;                    // of those, each second
constexpr float RestingSpeed = 0.001f;                // units a physics step

StandardInertionDynamicBehaviourModel& Roller(const PlacementModelBase& model) {
    return dynamic_cast<StandardInertionDynamicBehaviourModel&>(*model.GetParent());
}

DynamicPosition& PositionOf(const PlacementModelBase& model) { return *Ref(model.GetParent()->Get<DynamicPosition>()); }

void Settle(SceneObject& object, Vector3 rotation) {
    TweenAdaptive::Begin(object)
        .Stop()
        .New<LocalScaleTA>()
        .Set(Vector3::One(), SettleSeconds)
        .Next()
        .New<LocalRotationTA>()
        .Set(rotation, SettleSeconds)
        .Next()
        .Go();
}

} // namespace

// ---- the throw

void StandardInertionrDragPlacementModel::InputActionDown(Vector2 worldPos, int index) {
    Roller(*this).SetInertion(0);
    m_Position = worldPos.x;
    InputObjForGUIDraggingPlacementModel::InputActionDown(worldPos, index);
}

void StandardInertionrDragPlacementModel::InputActionStay(Vector2 worldPos) {
    m_Inertions[m_Index] = worldPos.x - std::exchange(m_Position, worldPos.x);
    m_Index = (m_Index + 1) % m_Inertions.size();
    Roller(*this).SetInertion(std::ranges::max(m_Inertions, {}, [](float step) { return std::abs(step); }));
    InputObjForGUIDraggingPlacementModel::InputActionStay(worldPos);
}

// ---- the fall

void StandardInertionGravityPlacementModel::Construct() {
    m_FallStartTime = Time::Now();
    m_InertionDirection = Roller(*this).GetInertion() > 0 ? 1 : -1;
    FindLanding();
    PositionOf(*this).RegisterToOrdering();
    m_Scale = Vector3::One();
    m_Rotation = GetTransform().LocalAngles();
    Settle(GetTransform(), m_Rotation);
    Run<ObjectPickDrop>([this](ObjectPickDrop& hand) { m_Rotation = hand.GetIdleRotation(); });
    SetProcessing(true);
}

void StandardInertionGravityPlacementModel::FindLanding() {
    SetLanding(GravityManager::Instance->GetGravityFallPosition(*this, Ref(m_Parent->Get<DynamicObject>())->GetMask()));
    if (GetTransform().Parent() == m_GravityResult.Parent.Get()) return;

    // It has drifted over another surface. As a child of the old one it would be carried off, or hidden, with that.
    DynamicPosition& position = PositionOf(*this);
    position.UnregisterFromOrdering();
    GetTransform().SetParent(m_GravityResult.Parent.Get());
    position.RegisterToOrdering();
}

void StandardInertionGravityPlacementModel::FrameStep() {
    if (m_Landed) return;
    Vector3 here = PositionOf(*this).GetGamePosition();
    if (Distance(here.XY(), m_Position.XY()) <= LandingDistance) return FallFinished();

    float fallen = static_cast<float>(Time::Now() - m_FallStartTime);
    float fallSpeed = std::min(FirstFallSpeed + FallAcceleration * fallen, TopFallSpeed);
    float drift = std::min(std::abs(Roller(*this).GetInertion()), TopDrift);
    // The depth is set at once, by the first physics step, and must not count towards the distance.
    Vector2 next = MoveTowards(here.XY(), m_Position.XY(), fallSpeed * Time::Delta());
    next.x += m_InertionDirection * drift * Time::Delta() / Time::PhysicsDelta;
    PositionOf(*this).SetGamePosition({next.x, next.y, m_Locked ? m_Position.z : here.z});
    Roller(*this).SetInertion(m_InertionDirection * std::max(drift - DriftLoss * Time::Delta(), 0.0f));
    FindLanding();
}

void StandardInertionGravityPlacementModel::FallFinished() {
    m_Landed = true;
    GetTransform().SetLocalScale(m_Scale); // the landing turn stops the growth
    StandardGravityPlacementModel::FallFinished();
}

// A hand or a holder has caught it, which ends the throw: pushed out much later, it must not roll off.
void StandardInertionGravityPlacementModel::Destruct() {
    if (m_Parent && !m_Landed) Roller(*this).SetInertion(0);
    StandardGravityPlacementModel::Destruct();
}

// ---- the roll

void StandardInertionIdlePlacementModel::Construct() {
    StandardIdlePlacementModel::Construct();
    Vector3 rotation;
    Run<ObjectPickDrop>([&rotation](ObjectPickDrop& hand) { rotation = hand.GetDragRotation(); });
    Settle(GetTransform(), rotation);

    auto& roller = Roller(*this);
    m_Position = m_PrevPosition = PositionOf(*this).GetGamePosition();
    float speed = roller.GetInertion();
    roller.SetInertion(0);
    m_Direction = speed >= 0 ? 1 : -1;
    // It doesn't roll through the wall of a basket.
    bool isInCarriedObject = GetTransform().Parent() && GetTransform().Parent()->Get<DynamicObject>(In::Above);
    m_Inertion = isInCarriedObject ? 0 : std::min(roller.GetInertionMax(), std::abs(speed));
    m_InertionF = m_PrevInertionF = SpeedFraction();
    // A resting object stays out of the step lists, and where its parent takes it.
    SetProcessing(IsRolling());
    roller.PauseInertionSound(!IsRolling());
}

bool StandardInertionIdlePlacementModel::IsRolling() const { return m_Inertion > RestingSpeed; }

float StandardInertionIdlePlacementModel::SpeedFraction() const {
    float top = Roller(*this).GetInertionMax();
    return top > 0 ? Clamp01(m_Inertion / top) : 0;
}

bool StandardInertionIdlePlacementModel::HasGroundAhead() const {
    const Refs<SceneObject>& edges = Roller(*this).GetRolllingEdgeTransforms();
    size_t leading = m_Direction < 0 ? 0 : 1;
    return leading < edges.size() && Ground::At(edges[leading]->Position().XY(), Layers::Mask("Ground"));
}

void StandardInertionIdlePlacementModel::PhysicsStep() {
    if (!IsRolling()) return FinalizeInertion();
    m_PrevPosition = m_Position;
    m_Position.x += m_Inertion * m_Direction;
    m_Inertion = HasGroundAhead() ? m_Inertion * Roller(*this).GetInertionDump() : 0;
    m_PrevInertionF = std::exchange(m_InertionF, SpeedFraction());
    Roller(*this).SetInertionSoundVolume(Clamp01(2 * m_InertionF));
}

void StandardInertionIdlePlacementModel::FrameStep() {
    float part = AdvancedTimeManager::Instance->GetCurMulator();
    PositionOf(*this).SetGamePosition(Lerp(m_PrevPosition, m_Position, part));
    m_LocalPosition = SetZet(GetTransform().LocalPosition(), m_LocalPosition.z);
    PassInertionDif(m_Direction * Lerp(m_PrevInertionF, m_InertionF, part));
}

void StandardInertionIdlePlacementModel::FinalizeInertion() {
    SetProcessing(false);
    Roller(*this).PauseInertionSound(true);
    Roller(*this).SetInertionSoundVolume(0);
}

void StandardInertionIdlePlacementModel::Destruct() {
    if (m_Parent) FinalizeInertion();
    StandardIdlePlacementModel::Destruct();
}

} // namespace game
