#pragma once

#include "library/core/advanced_scene_behaviour.h"

#include <functional>

namespace library {

// Destroys its object after a while. Counts game time in physics steps, from when it was first enabled.
class ObjectSheduledDestructor : public AdvancedSceneBehaviour {
public:
    // Destroys an object at the end of the frame. The game installs its own function, which notifies the object's
    // components first.
    static std::function<void(SceneObject& object)> Destroy;

    float m_DestructAfterTime = 2; // seconds
    void SetDestructAfterTime(float f) { m_DestructAfterTime = f; }

    void PhysicsStep() override;
    void Fields(FieldList& list) override;

protected:
    // `t` is the time elapsed since the start.
    virtual void TimeUpdate(float t);

private:
    float m_Time = 0;
};

// Stops the particle emitters under its object some time before destroying it.
class ParticlesObjectSheduledDestructor final : public ObjectSheduledDestructor {
public:
    float m_StopEmitionAfterTime = 0; // seconds; 0 is never
    void SetStopEmitionAfterTime(float f) { m_StopEmitionAfterTime = f; }

    void Fields(FieldList& list) override;

protected:
    void TimeUpdate(float t) override;

private:
    float m_PTimePrev = 0;
};

} // namespace library
