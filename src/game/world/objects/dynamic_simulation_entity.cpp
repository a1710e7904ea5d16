#include "game/world/objects/dynamic_simulation_entity.h"

#include "game/world/objects/object_base.h"

namespace game {

static constexpr float ZoneRadius = 2;

DynamicSimulationEntity::DynamicSimulationEntity(PhysicsBodyType targets, PhysicsBodyType source, float range,
                                                 bool onlySelfTracking)
    : m_Range(range)
    , m_Targets(targets)
    , m_Source(source)
    , m_OnlySelftracking(onlySelfTracking) {}

template <class F>
void DynamicSimulationEntity::ForEachSource(SceneObject& parent, F&& f) const {
    auto ofSource = [&](PhysicsBody& body) {
        if (body.GetBodyType() == m_Source) f(body);
    };
    if (m_OnlySelftracking)
        for (PhysicsBody* body : Misc::FindComponentsWithTreeException<PhysicsBody, ObjectBase>(parent))
            ofSource(*body);
    else
        parent.ForEach<PhysicsBody>(In::ActiveBelow, ofSource);
}

void DynamicSimulationEntity::Create(Vector3 point, SceneObject& parent) {
    if (!PhysicsManager::Instance) return;
    Clear();
    m_SimulationZone = PhysicsManager::Instance->AddSimulationZone(
        std::make_shared<PhysicsSimulationZone>(point.XY(), ZoneRadius, m_Targets));
    bool started = false;
    ForEachSource(parent, [&](PhysicsBody& body) {
        body.StartCollisionTracking(m_Targets);
        started = true;
    });
    if (!started) Clear();
}

void DynamicSimulationEntity::Update(Vector3 point) {
    if (!m_SimulationZone || !PhysicsManager::Instance) return;
    PhysicsManager::Instance->RemoveSimulationZone(m_SimulationZone);
    m_SimulationZone->SetPosition(point.XY());
    PhysicsManager::Instance->AddSimulationZone(m_SimulationZone);
}

void DynamicSimulationEntity::Stop(Vector3, SceneObject& parent) {
    if (!m_SimulationZone) return;
    Clear();
    ForEachSource(parent, [](PhysicsBody& body) { body.StopCollisionTracking(); });
}

void DynamicSimulationEntity::Clear() {
    if (m_SimulationZone && PhysicsManager::Instance) PhysicsManager::Instance->RemoveSimulationZone(m_SimulationZone);
    m_SimulationZone = nullptr;
}

} // namespace game
