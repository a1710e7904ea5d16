#include "library/tweens/visuals/object_sheduled_destructor.h"

#include "engine/basics/time.h"
#include "engine/motion/particles.h"
#include "engine/objects/component_class.h"
#include "engine/objects/world.h"
#include "engine/records/fields.h"
#include "library/core/motion/animation_exts.h"

namespace library {

std::function<void(SceneObject& object)> ObjectSheduledDestructor::Destroy = [](SceneObject& object) {
    World::Destroy(&object);
};

FIELDS(ObjectSheduledDestructor, AdvancedSceneBehaviour, m_DestructAfterTime)

void ObjectSheduledDestructor::PhysicsStep() {
    m_Time += Time::PhysicsDelta;
    TimeUpdate(m_Time);
}

void ObjectSheduledDestructor::TimeUpdate(float t) {
    if (t <= m_DestructAfterTime) return;
    SetEnabled(false); // the same frame may have another physics step
    Destroy(Host());
}

FIELDS(ParticlesObjectSheduledDestructor, ObjectSheduledDestructor, m_StopEmitionAfterTime)

void ParticlesObjectSheduledDestructor::TimeUpdate(float t) {
    if (m_StopEmitionAfterTime > m_PTimePrev && t >= m_StopEmitionAfterTime)
        RunChilds<Particles>([](Particles& particles) { Misc::EnableEmission(particles, false, false); });
    m_PTimePrev = t;
    ObjectSheduledDestructor::TimeUpdate(t);
}

COMPONENTS(ObjectSheduledDestructor, ParticlesObjectSheduledDestructor)

} // namespace library
