#pragma once

#include "engine/records/fields.h"
#include "game/world/physics/physics_manager.h"

namespace game {

// While an object is held, reports contacts between its `m_Source` bodies and the `m_Targets` bodies near the finger.
class DynamicSimulationEntity {
public:
    float m_Range = 3; // stored, not used
    PhysicsBodyType m_Targets = PhysicsBodyType::DynamicInteraction;
    PhysicsBodyType m_Source = PhysicsBodyType::DynamicInteraction;
    bool m_OnlySelftracking = false; // excludes the bodies of objects that it carries

    DynamicSimulationEntity() = default;
    DynamicSimulationEntity(PhysicsBodyType targets, PhysicsBodyType source, float range, bool onlySelfTracking);

    void Create(Vector3 point, SceneObject& parent);
    void Update(Vector3 point);
    void Stop(Vector3 point, SceneObject& parent);
    void Clear();
    RECORD(NoBase, m_Range, m_Targets, m_Source, m_OnlySelftracking)

private:
    template <class F>
    void ForEachSource(SceneObject& parent, F&& f) const;
    ZonePtr m_SimulationZone; // null unless the object is held
};

} // namespace game
