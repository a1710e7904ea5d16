#include "game/characters/health/infection_flights.h"

#include "game/characters/health/infection_entity.h"
#include "library/core/motion/tween_entities.h"

namespace game {

namespace {
constexpr float FullTurn = 360;
constexpr float FirstBouncePart = 0.6f; // of the points: a germ that starts near its target still flies its arc
constexpr float BounceDistance = 1.2f, BounceSeconds = 0.3f;
constexpr float WallSpeed = 2; // units a second

// Replaces the object's motion with one to a world position and local angles. The caller adds callbacks and starts it.
TweenAdaptive& Glide(SceneObject& object, Vector3 position, Vector3 angles, float seconds) {
    TweenAdaptive& tween = TweenAdaptive::Begin(object).Stop();
    tween.New<PositionTA>().Set(position, seconds);
    tween.New<LocalRotationTA>().Set(angles, seconds);
    return tween;
}
} // namespace

// ---- to another character

void InfectionTransferPlacementModel::Construct() {
    m_Points = ParametersAs<InfectionTransferPlacementModelParams>().Points;
    m_TotalRotation = {0, 0, m_Points.front().x >= m_Points.back().x ? FullTurn : -FullTurn};
    Traverse(0);
}

void InfectionTransferPlacementModel::Traverse(int index) {
    const auto& flight = ParametersAs<InfectionTransferPlacementModelParams>();
    m_Index = index + 1;
    Vector3 from = m_Points[static_cast<size_t>(index)], to = m_Points[static_cast<size_t>(m_Index)];
    auto count = static_cast<float>(m_Points.size());
    float speed = flight.Speed * flight.SpeedOverLifetime.Evaluate(static_cast<float>(m_Index) / count);
    SceneObject& germ = GetTransform();
    Glide(germ, to, germ.LocalAngles() + m_TotalRotation / (count - 1), Distance(from.XY(), to.XY()) / speed)
        .UpdateMethod(WhileCurrent(&InfectionTransferPlacementModel::ProcessMethod))
        .FinishMethod(WhileCurrent(&InfectionTransferPlacementModel::TraverseEnd))
        .Go();
}

void InfectionTransferPlacementModel::TraverseEnd() {
    if (m_Index < std::ssize(m_Points) - 1)
        Traverse(m_Index);
    else
        Finalization();
}

void InfectionTransferPlacementModel::Finalization() {
    TweenAdaptive::Begin(GetTransform()).Stop();
    GetTransform().SetPosition(m_Points.back());
    if (auto& finish = ParametersAs<InfectionTransferPlacementModelParams>().FinishAction) finish();
    m_Parent->CreatePlacementModel("", "");
}

// ---- against a protection

void InfectionTransferDeflectPlacementModel::ProcessMethod() {
    const auto& flight = ParametersAs<InfectionTransferDeflectPlacementModelParams>();
    SceneObject& germ = GetTransform();
    Vector2 inwards = flight.Position.XY() - germ.Position().XY();
    if (static_cast<float>(m_Index) <= FirstBouncePart * static_cast<float>(m_Points.size())) return;
    if (inwards.Length() >= flight.Distance) return;
    if (flight.FinishAction) flight.FinishAction();
    Glide(germ, germ.Position() - inwards.Normalized() * BounceDistance, {}, BounceSeconds)
        .FinishMethod(WhileCurrent(&InfectionTransferDeflectPlacementModel::Finalization))
        .Go();
}

void InfectionTransferDeflectPlacementModel::Finalization() {
    TweenAdaptive::Begin(GetTransform()).Stop();
    Run<InfectionEntityWithAnimation>([](InfectionEntityWithAnimation& germ) { germ.Cleaned(); });
}

// ---- onto a wall

void InfectionTransferWallPlacementModel::Construct() {
    Vector3 target = ParametersAs<InfectionTransferWallPlacementModelParams>().Position;
    SceneObject& germ = GetTransform();
    Glide(germ, target, {}, Distance(germ.Position().XY(), target.XY()) / WallSpeed)
        .FinishMethod(WhileCurrent(&InfectionTransferWallPlacementModel::Finalization))
        .Go();
}

void InfectionTransferWallPlacementModel::Finalization() {
    const auto& flight = ParametersAs<InfectionTransferWallPlacementModelParams>();
    SceneObject& germ = GetTransform();
    TweenAdaptive::Begin(germ).Stop();
    germ.SetAngles({});
    germ.SetPosition(flight.Position);
    germ.SetLocalPosition({germ.LocalPosition().XY(), 0});
    if (flight.ActionEndDelegate) flight.ActionEndDelegate();
    m_Parent->CreatePlacementModel("", "");
}

} // namespace game
