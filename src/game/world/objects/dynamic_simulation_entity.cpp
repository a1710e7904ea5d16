#include "game/world/objects/dynamic_simulation_entity.h"

#include "game/world/objects/object_base.h"

namespace game {

DynamicSimulationEntity::DynamicSimulationEntity(PhysicsBodyType targets, PhysicsBodyType source, bool onlySelfTracking)
    : m_Targets(targets)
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

void DynamicSimulationEntity::Create(SceneObject& parent) {
    m_Tracking = true;
    ForEachSource(parent, [this](PhysicsBody& body) { body.StartCollisionTracking(m_Targets); });
}

void DynamicSimulationEntity::Stop(SceneObject& parent) {
    if (std::exchange(m_Tracking, false))
        ForEachSource(parent, [](PhysicsBody& body) { body.StopCollisionTracking(); });
}

} // namespace game
