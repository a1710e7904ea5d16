#pragma once

#include "engine/basics/enum_names.h"
#include "engine/loop/routine.h"
#include "engine/objects/ref.h"
#include "engine/objects/search.h"

#include <string_view>

namespace engine {

class Camera;
class FieldList;
class OperationList;
class SceneObject;
struct ComponentClass;

// A behaviour or a look that a scene object carries. A class overrides just the steps it changes; only those are
// called. Steps are public and never overloaded. Constructors set defaults and nothing more: they also run for
// instances that only tell what fields the class has.
class Component : public Object {
public:
    // Within one phase of a frame, classes with a smaller order step first; equal ones in the order of enabling.
    static constexpr int Order = 0;

    ~Component() override;

    // Once, when its object is first active; everything that was loaded or copied with it exists by then.
    virtual void CreationStep() {}
    // Each time it becomes enabled on an active object, and when it ceases to be.
    virtual void EnableStep() {}
    virtual void DisableStep() {}
    // Once, before its first physics or frame step, never inside the call that created it.
    virtual void FirstFrameStep() {}
    // Every 0.02 seconds of game time: none, one or several times in a frame.
    virtual void PhysicsStep() {}
    virtual void FrameStep() {}
    // After all frame steps and routines: what moves by itself, as clips and particles do, moves on.
    virtual void MotionStep() {}
    // After all frame steps, routines and animations.
    virtual void LateFrameStep() {}
    // Once, and only if it was created. It can still be used in here.
    virtual void DestroyStep() {}

    virtual void PauseStep(bool /*paused*/) {}
    virtual void FocusStep(bool /*focused*/) {}
    virtual void QuitStep() {}

    // On a camera's object: it is about to draw what it sees.
    virtual void BeforeRenderStep() {}
    // On an object with a renderer: this camera is about to draw it.
    virtual void BeforeDrawnStep(Camera& /*camera*/) {}
    // On an object with a renderer: the first camera sees it, or the last one lost sight of it.
    virtual void BecameVisibleStep() {}
    virtual void BecameInvisibleStep() {}
    // A direct child of its object came or went.
    virtual void ChildrenChangedStep() {}

    // What data can set (see FIELDS) and what clips, messages and data can call (see OPERATIONS).
    virtual void Fields(FieldList&) {}
    virtual void Operations(OperationList&) {}

    SceneObject& Host() const { return *m_Host; }
    const ComponentClass& GetClass() const { return *m_Class; }
    bool Enabled() const { return m_Enabled; }
    void SetEnabled(bool enabled);
    bool ActiveAndEnabled() const;

    template <class T>
    T* Get(In in = In::Object) const {
        return static_cast<T*>(FindFirst(*m_Host, in, CastsTo<T>));
    }
    template <class T, class F>
    void ForEach(In in, F&& visit) const {
        Snapshot found;
        Collect(*m_Host, in, CastsTo<T>, found);
        Visit<T>(found, visit);
    }

    // Runs up to its first wait inside this call. It ends for good when the object is deactivated or destroyed, not
    // when this component is disabled. On an inactive object nothing starts, and the handle is an ended one.
    RoutineHandle StartRoutine(Routine routine, std::string_view name = {});
    void StopRoutines();
    void StopRoutines(std::string_view name);

    std::string Description() const override;

private:
    friend class World;
    friend class SceneObject;

    SceneObject* m_Host = nullptr;
    const ComponentClass* m_Class = nullptr;
    uint64_t m_OnSince = 0; // number of the phase in which it was enabled; it takes part from the next one on
    int32_t m_StepIndex[7] = {-1, -1, -1, -1, -1, -1, -1}; // its place in each list of steps, -1 when it isn't in there
    bool m_Enabled = true;
    bool m_Created = false;
    bool m_On = false;
    bool m_FirstFrameDone = false;
    bool m_Ending = false;
};

} // namespace engine
