#include "game/world/placement/idle_placement_model.h"

#include "engine/basics/time.h"
#include "engine/maths/random.h"
#include "game/world/depth/position_base.h"
#include "game/world/objects/behaviour_model_base.h"

#include <cmath>

namespace game {

void StandardIdlePlacementModel::Destruct() {
    StandardDynamicPlacementModel::Destruct();
    UnregisterFromOrdering();
}

void StandardIdlePlacementModel::RegisterToOrdering() {
    m_LocalPosition = GetTransform().LocalPosition();
    Run<DynamicPosition>([](DynamicPosition& position) { position.RegisterToOrdering(); });
}

void StandardIdlePlacementModel::UnregisterFromOrdering() {
    Run<DynamicPosition>([](DynamicPosition& position) { position.UnregisterFromOrdering(); });
}

void StandardIdlePlacementModel::MoveToLocalPosition() {
    UnregisterFromOrdering();
    GetTransform().SetLocalPosition(m_LocalPosition);
}

void StandardIdlePlacementModel::RefreshByLocalPosition() {
    GetTransform().SetLocalPosition(m_LocalPosition);
    Run<DynamicPosition>([this](DynamicPosition& position) { position.SetGamePosition(GetTransform().Position()); });
}

void WaterPlacementClass::OnConstruct(PlacementModelBase& model) {
    SceneObject* base = model.GetTransform().Parent();
    model.Run<DynamicPosition>([&](DynamicPosition& position) {
        m_Position = base ? base->LocalPoint(position.GetGamePosition()) : position.GetGamePosition();
    });
    m_Time = Random::Game().Between(0.0f, 3.0f);
    model.SetProcessing(true);
}

void WaterPlacementClass::Place(PlacementModelBase& model, float height) const {
    SceneObject* base = model.GetTransform().Parent();
    Vector3 place = (base ? base->WorldPoint(m_Position) : m_Position) + Vector3(0, height);
    model.Run<DynamicPosition>([place](DynamicPosition& position) { position.SetGamePosition(place); });
}

void WaterPlacementClass::OnUpdate(PlacementModelBase& model) {
    m_EffectIntensity = Clamp01(m_EffectIntensity + 3 * Time::Delta());
    m_Time += Time::Delta();
    Place(model, m_Amplitude * m_EffectIntensity * std::sin(m_Time * m_Speed));
}

void WaterPlacementClass::OnDestruct(PlacementModelBase& model) { model.SetProcessing(false); }

void StandardIdleOceanPlacementModel::Construct() {
    RegisterToOrdering();
    m_WaterClass.OnConstruct(*this);
}

void StandardIdleOceanPlacementModel::Destruct() {
    StandardIdlePlacementModel::Destruct();
    m_WaterClass.OnDestruct(*this);
}

void StandardIdleCloudsPlacementModel::Construct() {
    StandardIdleOceanPlacementModel::Construct();
    m_WaterClass.SetSpeed(1);
}

} // namespace game
