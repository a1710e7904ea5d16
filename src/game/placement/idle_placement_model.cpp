#include "game/placement/idle_placement_model.h"

#include "engine/loop/random.h"
#include "engine/loop/time.h"
#include "game/depth/position_base.h"
#include "game/objects/behaviour_model_base.h"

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
    model.Run<DynamicPosition>([this](DynamicPosition& position) { m_Position = position.GetGamePosition(); });
    m_Time = Random::Game().Between(0.0f, 3.0f);
    model.SetProcessing(true);
}

void WaterPlacementClass::OnUpdate(PlacementModelBase& model) {
    m_EffectIntensity = Clamp01(m_EffectIntensity + 3 * Time::Delta());
    m_Time += Time::Delta();
    Vector3 place = m_Position + Vector3(0, m_Amplitude * m_EffectIntensity * std::sin(m_Time * m_Speed));
    model.Run<DynamicPosition>([place](DynamicPosition& position) { position.SetGamePosition(place); });
}

void WaterPlacementClass::OnInstantFinalization(PlacementModelBase& model) {
    model.Run<DynamicPosition>([this](DynamicPosition& position) { position.SetGamePosition(m_Position); });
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
