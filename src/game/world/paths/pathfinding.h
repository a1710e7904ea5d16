#pragma once

#include "library/core/instance_scene_behaviour.h"

#include <vector>

namespace game {

// A node of the path graph: a circle on a floor that walkers pass through, connected to its neighbours.
class PathfindingEntity final : public AdvancedSceneBehaviour {
public:
    void CreationStep() override { BuildConnections(); }
    void BuildConnections();
    float GetRadius() const { return m_Radius; }
    // Returns the radius available to the centre of a walker of that width.
    float GetRadius(float width) const { return std::max(m_Radius - width / 2, 0.0f); }
    const Refs<PathfindingEntity>& GetConnections() const { return m_Connections; }
    Vector2 GetPosition() const { return m_Position; }
    // Returns the distance to the target, during a search.
    float GetWeight() const { return m_Weight; }
    void SetWeight(float weight) { m_Weight = weight; }
    void ClearWeight();
    void Fields(FieldList&) override;

private:
    float m_Radius = 0.5f;
    Refs<PathfindingEntity> m_Connections; // two-way, whichever side the data lists them on
    float m_Weight = 0;
    Vector2 m_Position;
};

struct PathfindingPosition {
    Vector2 Position;
    PathfindingEntity* Entity = nullptr;
};

// A path to walk, addressed by distance.
class PathfindingPath {
public:
    std::vector<Vector2> Positions;

    void CalcLengths();
    // Advances by `step`. Returns true unless the walker had already arrived before this call.
    bool Move(float step);
    Vector2 GetPosition() const;
    bool IsOnEnd() const;

private:
    float m_Position = 0; // the distance walked so far
    std::vector<float> m_Lengths;
    float m_Length = 0;
};

// Finds paths along the floors' nodes. Each walker's path is slightly different.
class Pathfinding final : public InstanceSceneBehaviour<Pathfinding> {
public:
    PathfindingPath GetPath(Vector2 from, Vector2 to, float width) const;
    PathfindingPosition GetNearestEntityPosition(Vector2 point, float width) const;
    // Returns the nodes strictly between the two; empty if there is no path.
    std::vector<PathfindingEntity*> GetPathEntityList(PathfindingEntity* from, PathfindingEntity* to) const;
    void Fields(FieldList&) override;

private:
    bool ComputeDistancesTo(PathfindingEntity& target) const;
    Refs<PathfindingEntity> m_Entities;
};

// An authoring aid: finds the path between two objects, to check a floor's waypoints.
class PathfindingTester final : public AdvancedSceneBehaviour {
public:
    Ref<Pathfinding> m_Pathfinding;
    Ref<SceneObject> m_From, m_To;
    float m_Width = 0; // of the walker
    PathfindingPath m_Path;

    void BuildPath();
    void Fields(FieldList&) override;
    void Operations(OperationList&) override;
};

} // namespace game
