#pragma once

#include "engine/objects/scene_object.h"
#include "game/world/objects/dynamic_simulation_entity.h"

namespace game {

// Reports contacts to an object that no finger holds, from Open until Close. Its owner calls Step in every physics
// step, so that the zone follows the object.
class PermanentSimulationZone {
public:
    // Contacts are between the object's `source` bodies and others' `targets` bodies.
    PermanentSimulationZone(PhysicsBodyType targets, PhysicsBodyType source)
        : m_DynamicSimulations(targets, source, Range, false) {}

    void Open(SceneObject& object) { m_DynamicSimulations.Create(object.Position(), object); }
    void Close(SceneObject& object) { m_DynamicSimulations.Stop(object.Position(), object); }
    void Step(const SceneObject& object) {
        if (++m_FrameCounter < StepsBetweenMoves) return;
        m_FrameCounter = 0;
        m_DynamicSimulations.Update(object.Position());
    }

private:
    static constexpr float Range = 3;
    static constexpr int StepsBetweenMoves = 10;

    DynamicSimulationEntity m_DynamicSimulations;
    int m_FrameCounter = 0;
};

} // namespace game
