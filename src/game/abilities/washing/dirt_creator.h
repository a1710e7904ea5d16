#pragma once

#include "game/abilities/supplies/object_instance_creator.h"

namespace game {

class PhysicsPolygon;

// Creates its templates of Dirt in turn, at intervals and at random points of its areas, up to a maximum.
class DirtCreator final : public ObjectInstanceCreator {
public:
    void CreationStep() override { m_Time = m_CreateTime; }
    void PhysicsStep() override;
    void CreateDirt();
    void Fields(FieldList&) override;

private:
    // Returns a random area, larger ones more often, or null if there are none.
    PhysicsPolygon* PickArea() const;

    Ref<SceneObject> m_Destination; // the parent of the dirt; gives it its depth
    int32_t m_MaxDirtCount = 0;
    float m_CreateTime = 0; // seconds between attempts
    Refs<PhysicsPolygon> m_Areas;
    float m_Time = 0; // seconds to the next attempt
};

} // namespace game
