#pragma once

#include "game/physics/physics_body.h"
#include "library/core/instance_scene_behaviour.h"

#include <memory>
#include <vector>

namespace game {

// Bodies of one type inside it are brought up to date: put one where a query is about to be made.
class PhysicsSimulationZone {
public:
    PhysicsSimulationZone(Vector2 centre, float radius, PhysicsBodyType type);
    void SetValues(Vector2 centre, float radius, PhysicsBodyType type);
    void SetPosition(Vector2 point);
    Vector2 GetCenter() const { return m_Center; }
    float GetRadius() const { return m_Radius; }
    PhysicsBodyType GetBodyType() const { return m_Type; }
    Int2 GetMin() const { return m_MinI2; }
    Int2 GetMax() const { return m_MaxI2; }

private:
    PhysicsBodyType m_Type;
    Vector2 m_Center;
    float m_Radius;
    Int2 m_MinI2, m_MaxI2;
};
using ZonePtr = std::shared_ptr<PhysicsSimulationZone>;

// Keeps the enabled bodies in a grid and answers which are where.
class PhysicsManager final : public InstanceSceneBehaviour<PhysicsManager> {
public:
    // The bodies of a type that contain the point, in no order of depth.
    std::vector<PhysicsBody*> Ray(Vector2 p, PhysicsBodyType t);
    // Those that overlap the body, itself left out.
    PhysicsBody::Bodies GetCollisions(PhysicsBody& origin, PhysicsBodyType t);
    std::vector<PhysicsBody*> GetCollisionsList(PhysicsBody& origin, PhysicsBodyType t);

    // Covers at once. None when the zone is in force already.
    ZonePtr AddSimulationZone(ZonePtr z);
    void RemoveSimulationZone(const ZonePtr& z);
};

} // namespace game
