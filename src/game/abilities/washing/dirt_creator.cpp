#include "game/abilities/washing/dirt_creator.h"

#include "engine/basics/time.h"
#include "game/abilities/washing/dirt.h"
#include "game/world/physics/physics_shapes.h"
#include "library/core/random.h"

namespace game {

FIELDS(DirtCreator, ObjectInstanceCreator, m_Destination, m_MaxDirtCount, m_CreateTime, m_Areas)

void DirtCreator::PhysicsStep() {
    m_Time -= Time::PhysicsDelta;
    if (m_Time >= 0) return;
    m_Time = m_CreateTime;
    if (std::ssize(m_Destination->All<Dirt>(In::ActiveBelow)) < m_MaxDirtCount) CreateDirt();
}

void DirtCreator::CreateDirt() {
    PhysicsPolygon* area = PickArea();
    SceneObject* object = area ? CreateObject() : nullptr;
    if (!object) return;
    object->SetParent(m_Destination.Get());
    object->SetPosition(area->GetRandomPoint());
    object->ForEach<Dirt>(In::Object, [](Dirt& dirt) { dirt.PostCreate(false); });
}

PhysicsPolygon* DirtCreator::PickArea() const {
    float total = 0;
    for (Ref<PhysicsPolygon> area : m_Areas) total += area->GetArea();
    float rest = Misc::Random(0.0f, total);
    Ref<PhysicsPolygon> picked;
    for (Ref<PhysicsPolygon> area : m_Areas) {
        picked = area;
        if ((rest -= area->GetArea()) <= 0) break;
    }
    return picked.Get();
}

COMPONENTS(DirtCreator)

} // namespace game
