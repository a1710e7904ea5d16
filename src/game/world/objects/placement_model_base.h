#pragma once

#include "engine/basics/object.h"
#include "engine/maths/vectors.h"
#include "library/core/runners.h"

#include <memory>
#include <string>
#include <typeinfo>

namespace game {

class BehaviourModelBase;
class PostDragResolver;

// Base class of the parameters passed to a new placement model.
class PlacementModelBaseParams {
public:
    virtual ~PlacementModelBaseParams() = default;
};
using PlacementParamsPtr = std::shared_ptr<PlacementModelBaseParams>;

// One state of an object's placement: dragged, falling, resting. A BehaviourModelBase owns it and runs one at a time. A
// model that is replaced during one of its own methods stays alive until that method returns, but must not change the
// object any more. Points are in world space.
class PlacementModelBase : public std::enable_shared_from_this<PlacementModelBase> {
public:
    virtual ~PlacementModelBase() = default;

    virtual SceneObject& GetTransform() const; // returns the object that it moves
    virtual void Construct() {}
    virtual void InputActionDown(Vector2 /*worldPos*/, int /*index*/) {}
    virtual void InputActionStay(Vector2 /*worldPos*/) {}
    virtual void InputActionUp(Vector2 /*worldPos*/) {}
    // Completes the current motion, and any that would follow it, before returning.
    virtual void InstantFinalization() {}
    virtual std::string GetState() { return {}; }
    virtual void ApplyState(const std::string& /*state*/) {}
    virtual void RefreshActionAnimation() {}
    // Called only after SetProcessing(true).
    virtual void PhysicsStep() {}
    virtual void FrameStep() {}
    virtual void LateFrameStep() {}
    virtual void Destruct() { m_Destructed = true; }
    // Returns true while it moves the object to where it will rest, locked against fingers.
    virtual bool IsLanding() const { return false; }
    // Returns true if the finger that holds the object should also move the camera, once it slides.
    virtual bool ByPassToCamera() { return false; }

    const PlacementParamsPtr& GetParameters() const { return m_Parameters; }
    void SetParameters(PlacementParamsPtr parameters) { m_Parameters = std::move(parameters); }
    void SetCtrParameters(PlacementParamsPtr parameters) { m_CtrParameters = std::move(parameters); }
    void SetParent(Ref<BehaviourModelBase> parent) { m_Parent = parent; }
    Ref<BehaviourModelBase> GetParent() const { return m_Parent; }
    bool IsDestructed() const { return m_Destructed; }
    PostDragResolver* GetPostDragResolver() const { return m_PostDragResolver.get(); }
    int32_t HashCode() const { return m_HashCode; }

    static Vector3 SetZet(Vector3 p, float z) { return {p.x, p.y, z}; }
    void SetProcessing(bool on);
    template <class T, class F>
    void Run(F&& f) const {
        Misc::Run<T>(Owner(), f);
    }
    template <class T, class F>
    void RunChilds(F&& f) const {
        Misc::RunChilds<T>(Owner(), f);
    }

protected:
    // Returns the behaviour model as T. Throws if it is another.
    template <class T>
    T& ParentAs() const {
        return dynamic_cast<T&>(*m_Parent);
    }
    // Returns the parameters as P. Throws if they have another type or are null, as they are when a save restores the
    // model by name alone.
    template <class P>
    P& ParametersAs() const {
        auto* parameters = dynamic_cast<P*>(m_Parameters.get());
        if (!parameters) throw std::bad_cast();
        return *parameters;
    }
    // Returns a callback, for tweens, that calls `method` unless this model has been replaced in the meantime.
    template <class T>
    Action<> WhileCurrent(void (T::*method)()) {
        return [self = weak_from_this(), method] {
            if (auto model = self.lock(); model && !model->IsDestructed()) (static_cast<T&>(*model).*method)();
        };
    }

    // Forward the touch to the object's components.
    void NotifyDown(Vector2 worldPos, int index) const;
    void NotifyStay(Vector2 worldPos) const;
    void NotifyUp(Vector2 worldPos) const;
    void NotifyCancel(Vector2 worldPos) const;
    // Returns whether a component of the object needs the finger until that is lifted.
    bool KeepsFinger() const;

    PlacementParamsPtr m_Parameters;    // passed to CreatePlacementModel; may be null
    PlacementParamsPtr m_CtrParameters; // passed to BehaviourModelBase::Add; may be null
    Ref<BehaviourModelBase> m_Parent;
    bool m_Destructed = false;
    std::shared_ptr<PostDragResolver> m_PostDragResolver;

private:
    Ref<const Component> Owner() const;
    int32_t m_HashCode = NextHashCode();
};

// Base class of the placement models of movable objects.
class StandardDynamicPlacementModel : public PlacementModelBase {
public:
    void Destruct() override;
    virtual void AllTweensFinished() {}

protected:
    Action<> WhenTweensFinish() { return WhileCurrent(&StandardDynamicPlacementModel::AllTweensFinished); }
};

} // namespace game
