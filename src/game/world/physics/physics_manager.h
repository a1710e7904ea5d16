#pragma once

#include "game/world/physics/physics_body.h"
#include "library/core/instance_scene_behaviour.h"

#include <array>
#include <memory>
#include <vector>

namespace game {

// A circle in which the bodies of one type are refreshed when it is added. To move it, remove it and add it again.
struct PhysicsSimulationZone {
    Vector2 m_Center;
    float m_Radius = 0;
    PhysicsBodyType m_Type = PhysicsBodyType::Click;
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

    // The queries below find a body where it was at its last refresh. This refreshes the bodies of a type that may have
    // come to the point, or to a circle around it, since then.
    void RefreshNear(Vector2 point, PhysicsBodyType t, float radius = 0) const;
    // Returns null if the zone is null or already in force.
    ZonePtr AddSimulationZone(ZonePtr z);
    void RemoveSimulationZone(const ZonePtr& z) { std::erase(m_Zones, z); }
    // Refreshes the bodies in all zones of the type.
    void RezoneByType(PhysicsBodyType t) const;

    // Returns the bodies of a type that contain the point, not sorted by depth.
    std::vector<PhysicsBody*> Ray(Vector2 p, PhysicsBodyType t) const;
    // Return the bodies of type `t` that overlap `origin`, other than `origin` itself.
    PhysicsBody::Bodies GetCollisions(PhysicsBody& origin, PhysicsBodyType t) const;
    std::vector<PhysicsBody*> GetCollisionsList(PhysicsBody& origin, PhysicsBodyType t) const;
    const PhysicsBody::Bodies& GetAllRegisteredBodies() const { return m_Bodies; }

    // The queries below refresh all bodies concerned first.
    struct Contact {
        Ref<PhysicsBody> own, other;
    };
    // Returns the overlaps between the object's own bodies of type `source` and the bodies of type `target`. Bodies of
    // things that it carries aren't its own: they have another root.
    std::vector<Contact> TouchedBy(const SceneObject& object, PhysicsBodyType source, PhysicsBodyType target) const;
    // Returns true if a blocker, such as a closed door, stands in front of the body's centre.
    bool IsHidden(const PhysicsBody& body) const;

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

    Ref<SceneObject> Min, Max; // the lower left and the upper right corner of the grid
    int32_t DivisionsX = 64, DivisionsY = 32;
    Vector2 m_StartPosition, m_Dif; // cells per unit
    std::vector<Cell> m_Grid;
    PhysicsBody::Bodies m_Bodies;               // all that are in the grid
    std::vector<Ref<PhysicsBody>> m_BodiesList; // bodies that track contacts, in the order added
    std::vector<ZonePtr> m_Zones;
    int32_t m_LastFrame = 0;
};

} // namespace game
