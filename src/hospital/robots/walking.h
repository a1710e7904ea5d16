#pragma once

#include "engine/maths/shapes.h"
#include "game/world/landing/gravity_manager.h"
#include "game/world/paths/pathfinding.h"
#include "game/world/placement/idle_placement_model.h"

#include <optional>

namespace hospital {

class AutomaticDoors;
class RobotBehaviourModel;
class RobotHome;

// Marks a ground collider that walkers must not stand on, such as a seat.
class AutomaticsNoPassGroundMarker final : public Component {};

// Marks a doorway's collider, on the layer "GroundOffshore", and names its doors.
class AutomaticsOffshorePassMarker final : public Component {
public:
    Ref<AutomaticDoors> GetDoors() const { return m_Doors; }
    void Fields(FieldList&) override;

private:
    Ref<AutomaticDoors> m_Doors;
};

// Holds the automatic doors in front of a walking robot open, one pair at a time. `reach` is how far it looks beyond
// the robot's width.
class DoorSensor {
public:
    // Looks to both sides.
    void Start(const RobotBehaviourModel& robot, float reach);
    // Looks in the direction of the walk, on some physics steps only.
    void PhysicsStep(float direction, float reach);
    void Release();
    void OpenAutomaticDoors(bool inRange);

private:
    // Holds the doors that the ray from this edge hits. Returns whether it hit any collider.
    bool Sense(size_t edge, float reach);

    Ref<AutomaticDoors> m_AutomaticDoors;
    Refs<SceneObject> m_Edges;
    float m_Width = 0;
    uint32_t m_Mask = 0;
};

// Walks a robot along the floor's waypoints, on the ground and facing the way it goes.
class AutomaticsMovePlacementModel : public StandardIdlePlacementModel {
public:
    void Construct() override;
    void FrameStep() override;
    void Destruct() override;

    // Sets the speed: the farther the goal, the faster.
    virtual void LimitMoveSpeed();
    // Returns the walker's bottom point.
    virtual Vector3 GetCurPosition() const;
    virtual Vector3 GetFinalPosition() const { return {}; }
    virtual void BuildPath();
    virtual void EndPointReached() {}
    virtual void SetPosition(Vector3 position);
    virtual std::shared_ptr<PlacementModelBase> Interupt() { return nullptr; }

protected:
    void SetFlip(bool flip) const;

    float m_MoveSpeed = 1;                 // units a second
    std::optional<PathfindingPath> m_Path; // empty before the start, and on a track
    float m_Direction = 0;                 // the last step along x

private:
    GravityManager::GravityFinalPosition FindPassableGround();
    void StandOn(Ref<SceneObject> parent);

    bool m_EndReached = false;
    Vector2 m_PrevPosition, m_StartPosition, m_FinalPosition;
    Vector3 m_Offset;      // from the walker to its bottom
    float m_FloorSize = 1; // the width of the floor that it started on
};

// "HomePath": the robot's walk to its chair, where it starts its action.
class RobotHomePathPlacementModel final : public AutomaticsMovePlacementModel {
public:
    void Construct() override;
    void PhysicsStep() override;
    void FrameStep() override;
    // Only pauses the walk.
    void InstantFinalization() override;
    void RefreshActionAnimation() override;
    void Destruct() override;
    Vector3 GetFinalPosition() const override;
    void EndPointReached() override;

private:
    Ref<RobotHome> m_Home;
    float m_Wait = 0; // seconds until it walks
    DoorSensor m_Doors;
};

} // namespace hospital
