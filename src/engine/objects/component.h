#pragma once

#include "engine/basics/enum_names.h"
#include "engine/basics/ref.h"
#include "engine/objects/routine.h"
#include "engine/objects/search.h"

#include <string_view>

namespace engine {

class Camera;
class FieldList;
class OperationList;
class SceneObject;
struct ComponentClass;

// Base class of everything attached to a SceneObject. Override only the steps you need: the others are never called.
// Steps must be public and not overloaded. Constructors only set defaults, because they also run for the throwaway
// instance that lists the class's fields.
class Component : public Object {
public:
    // Within a phase of the frame, classes with a smaller Order step first; ties step in the order they were enabled.
    static constexpr int Order = 0;

    ~Component() override;

    // Called once, when the host first becomes active. Everything loaded or copied with the host exists by then.
    virtual void CreationStep() {}
    // Called each time ActiveAndEnabled() becomes true, or false.
    virtual void EnableStep() {}
    virtual void DisableStep() {}
    // Called once, before the first PhysicsStep or FrameStep; never inside the call that created the component.
    virtual void FirstFrameStep() {}
    // Called every 0.02 seconds of game time: zero, one or several times per frame.
    virtual void PhysicsStep() {}
    virtual void FrameStep() {}
    // Called after all FrameSteps and routines. Advances clips, animators and particles.
    virtual void MotionStep() {}
    // Called after all FrameSteps, routines and animations.
    virtual void LateFrameStep() {}
    // Called once, and only if CreationStep ran. The component is still usable during the call.
    virtual void DestroyStep() {}

    virtual void PauseStep(bool /*paused*/) {}
    virtual void FocusStep(bool /*focused*/) {}
    virtual void QuitStep() {}

    // Called on a camera's object just before the camera renders.
    virtual void BeforeRenderStep() {}
    // Called on an object with a renderer just before `camera` draws it.
    virtual void BeforeDrawnStep(Camera& /*camera*/) {}
    // Called on an object with a renderer when it enters the first camera's view, or leaves the last one's.
    virtual void BecameVisibleStep() {}
    virtual void BecameInvisibleStep() {}
    // Called when the host gains or loses a direct child, or their order changes.
    virtual void ChildrenChangedStep() {}
    // Called after the script command `edit` has changed one of its fields.
    virtual void EditedStep() {}

    // List the fields that JSON can set (see FIELDS) and the methods that can be called by name (see OPERATIONS).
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

    // Runs the routine up to its first wait before returning. Deactivating or destroying the host stops it for good;
    // disabling this component doesn't. On an inactive host, starts nothing and returns a finished handle.
    RoutineHandle StartRoutine(Routine routine, std::string_view name = {});
    void StopRoutines();
    void StopRoutines(std::string_view name);

    std::string Description() const override;

private:
    friend class World;
    friend class SceneObject;

    SceneObject* m_Host = nullptr;
    const ComponentClass* m_Class = nullptr;
    uint64_t m_EnabledInPhase = 0; // the phase in which it was enabled; it steps from the next phase on
    int32_t m_StepIndex[7] = {-1, -1, -1, -1, -1, -1, -1}; // its index in each step list, or -1
    bool m_Enabled = true;
    bool m_Created = false;
    bool m_On = false;
    bool m_FirstFrameDone = false;
    bool m_Ending = false;
};

} // namespace engine
