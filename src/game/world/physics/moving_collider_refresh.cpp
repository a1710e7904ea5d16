#include "game/world/physics/moving_collider_refresh.h"

#include "engine/basics/time.h"
#include "engine/objects/component_class.h"
#include "game/world/depth/position_base.h"
#include "game/world/objects/behaviour_model_base.h"
#include "game/world/placement/idle_placement_model.h"

namespace game {

namespace {

constexpr float SettleSeconds = 1; // after a load, while the part's clip takes its pose

template <class T>
Refs<T> AllBelow(const SceneObject& root) {
    Refs<T> found;
    root.ForEach<T>(In::ActiveBelow, [&found](T& one) { found.push_back(&one); });
    return found;
}

} // namespace

FIELDS(MovingColliderRefresh, InteractableObject, m_Transform, m_Hub)

void MovingColliderRefresh::PostLoad() { m_Time = SettleSeconds; }

void MovingColliderRefresh::PhysicsStep() {
    if (m_Time <= 0) return;
    m_Time -= Time::PhysicsDelta;
    Refresh();
}

void MovingColliderRefresh::Refresh() {
    if (!m_StaticPOsitionsInside) m_StaticPOsitionsInside = AllBelow<StaticPosition>(*m_Transform);
    for (Ref<StaticPosition> position : *m_StaticPOsitionsInside)
        if (position) position->RefreshByLocalPosition();

    if (!m_Hub || m_LastHubHash != m_Hub->GetHubHash()) {
        m_BehaviourModels = AllBelow<BehaviourModelBase>(*m_Transform);
        if (m_Hub) m_LastHubHash = m_Hub->GetHubHash();
    }
    for (Ref<BehaviourModelBase> model : m_BehaviourModels)
        if (auto* idle = model ? dynamic_cast<StandardIdlePlacementModel*>(model->GetCurModel().get()) : nullptr)
            idle->RefreshByLocalPosition();
}

COMPONENTS(MovingColliderRefresh)

} // namespace game
