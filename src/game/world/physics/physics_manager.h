#pragma once

#include "game/world/physics/physics_body.h"
#include "library/core/instance_scene_behaviour.h"

#include <array>
#include <memory>
#include <vector>

namespace game {

// Keeps the bodies of one type within a circle refreshed. Place one where a query is about to be made.
class PhysicsSimulationZone {
public:
    PhysicsSimulationZone(Vector2 centre, float radius, PhysicsBodyType type) { SetValues(centre, radius, type); }
    void SetValues(Vector2 centre, float radius, PhysicsBodyType type);
    // Moves the zone. An active zone is removed first, and added again afterwards.
    void SetPosition(Vector2 point);
    Vector2 GetCenter() const { return m_Center; }
    float GetRadius() const { return m_Radius; }
    PhysicsBodyType GetBodyType() const { return m_Type; }
    Int2 GetMin() const { return m_MinI2; }
    Int2 GetMax() const { return m_MaxI2; }

private:
    friend class PhysicsManager;
    PhysicsBodyType m_Type = PhysicsBodyType::Click;
    Vector2 m_Center;
    float m_Radius = 0;
    Int2 m_MinI2, m_MaxI2; // grid cells, both included
};
using ZonePtr = std::shared_ptr<PhysicsSimulationZone>;

// Keeps the enabled bodies in a grid over the world, and answers spatial queries.
class PhysicsManager final : public InstanceSceneBehaviour<PhysicsManager> {
public:
    void CreationStep() override;
    // Once per rendered frame, refreshes the bodies whose objects have moved, and then reports contacts.
    void PhysicsStep() override;

    // Returns the point's cell; points outside the grid map to its border cells.
    Int2 Convert(Vector2 point) const;

    // Returns the bodies of a type that contain the point, not sorted by depth.
    std::vector<PhysicsBody*> Ray(Vector2 p, PhysicsBodyType t) const;
    // Return the bodies of type `t` that overlap `origin`, other than `origin` itself.
    PhysicsBody::Bodies GetCollisions(PhysicsBody& origin, PhysicsBodyType t) const;
    std::vector<PhysicsBody*> GetCollisionsList(PhysicsBody& origin, PhysicsBodyType t) const;
    const PhysicsBody::Bodies& GetAllRegisteredBodies() const { return m_Bodies; }

    // Adds the zone and refreshes its bodies immediately. Returns null if it was already added.
    ZonePtr AddSimulationZone(ZonePtr z);
    void RemoveSimulationZone(const ZonePtr& z);
    void RezoneByType(PhysicsBodyType t) { m_Rezoning |= 1u << static_cast<int>(t); }

    // Only `PhysicsBody` calls these.
    void Add(PhysicsBody& b);
    void Remove(PhysicsBody& b);
    void AddFixedProcess(PhysicsBody& b);
    void RemoveFixedProcess(PhysicsBody& b);
    void Fields(FieldList&) override;

private:
    static constexpr size_t TypeCount = 12;
    using Cell = std::array<PhysicsBody::Bodies, TypeCount>;
    template <class F>
    void ForEachCell(Int2 min, Int2 max, F&& f);
    template <class F>
    void ForEachBody(Int2 min, Int2 max, PhysicsBodyType t, F&& f) const;
    void DoZonesCovering();
    void Cover(const PhysicsSimulationZone& zone) const;

    Ref<SceneObject> Min, Max; // the lower left and the upper right corner of the grid
    int32_t DivisionsX = 64, DivisionsY = 32;
    Vector2 m_StartPosition, m_Dif; // cells per unit
    std::vector<Cell> m_Grid;
    PhysicsBody::Bodies m_Bodies;               // all that are in the grid
    std::vector<Ref<PhysicsBody>> m_BodiesList; // bodies that track contacts, in the order added
    std::vector<ZonePtr> m_Zones;
    uint32_t m_Rezoning = 0; // a bit for each type whose bodies changed
    int32_t m_LastFrame = 0;
};

} // namespace game
