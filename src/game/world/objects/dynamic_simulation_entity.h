#pragma once

#include "engine/records/fields.h"
#include "game/world/physics/physics_body.h"

namespace game {

// Reports contacts between an object's `m_Source` bodies and the `m_Targets` bodies of others, from Create until Stop:
// while the object is held, or for as long as a machine exists.
class DynamicSimulationEntity {
public:
    PhysicsBodyType m_Targets = PhysicsBodyType::DynamicInteraction;
    PhysicsBodyType m_Source = PhysicsBodyType::DynamicInteraction;
    bool m_OnlySelftracking = false; // excludes the bodies of objects that it carries

    DynamicSimulationEntity() = default;
    DynamicSimulationEntity(PhysicsBodyType targets, PhysicsBodyType source, bool onlySelfTracking = false);

    void Create(SceneObject& parent);
    void Stop(SceneObject& parent);
    void Clear() { m_Tracking = false; } // without notifying anyone: the object is going away
    RECORD(NoBase, m_Targets, m_Source, m_OnlySelftracking)

private:
    template <class F>
    void ForEachSource(SceneObject& parent, F&& f) const;

    bool m_Tracking = false;
};

} // namespace game
