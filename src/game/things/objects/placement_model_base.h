#pragma once

#include "engine/maths/vectors.h"
#include "engine/objects/object.h"
#include "library/core/runners.h"

#include <memory>
#include <string>
#include <typeinfo>

namespace game {

class BehaviourModelBase;
class PostDragResolver;

// What a placement model is given by who asks for it.
class PlacementModelBaseParams {
public:
    virtual ~PlacementModelBaseParams() = default;
};
using PlacementParamsPtr = std::shared_ptr<PlacementModelBaseParams>;

// One state of where an object is and how it moves: dragged, falling, resting. Its behaviour model owns it and runs one
// at a time. Replaced inside one of its own calls, it finishes that call and must then not touch the object's state
// again. Points are in the world.
class PlacementModelBase : public std::enable_shared_from_this<PlacementModelBase> {
public:
    virtual ~PlacementModelBase() = default;

    virtual SceneObject& GetTransform() const; // the object that it moves
    virtual void Construct() {}
    virtual void InputActionDown(Vector2 /*worldPos*/, int /*index*/) {}
    virtual void InputActionStay(Vector2 /*worldPos*/) {}
    virtual void InputActionUp(Vector2 /*worldPos*/) {}
    // Finishes whatever it is doing, and what would follow, within this call.
    virtual void InstantFinalization() {}
    virtual std::string GetState() { return {}; }
    virtual void ApplyState(const std::string& /*state*/) {}
    virtual void RefreshActionAnimation() {}
    // Only while processing is on.
    virtual void PhysicsStep() {}
    virtual void FrameStep() {}
    virtual void LateFrameStep() {}
    virtual void Destruct() { m_Destructed = true; }
    // The finger that holds the object moves the camera as well.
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
    // The parameters as the class that this model expects; raises an error when they are of another one or absent, as
    // for a model that a saved world asks for by its name alone.
    template <class P>
    P& ParametersAs() const {
        auto* parameters = dynamic_cast<P*>(m_Parameters.get());
        if (!parameters) throw std::bad_cast();
        return *parameters;
    }
    // For tweens: a call of the method, unless the model has been replaced meanwhile.
    template <class T>
    Action<> WhileCurrent(void (T::*method)()) {
        return [self = weak_from_this(), method] {
            if (auto model = self.lock(); model && !model->IsDestructed()) (static_cast<T&>(*model).*method)();
        };
    }

    // The object's components hear what its finger does.
    void TellDown(Vector2 worldPos, int index) const;
    void TellStay(Vector2 worldPos) const;
    void TellUp(Vector2 worldPos) const;
    void TellCancel(Vector2 worldPos) const;
    // Its touch shapes have moved.
    void RefreshBodies() const;

    PlacementParamsPtr m_Parameters;    // of the call that created it; may be none
    PlacementParamsPtr m_CtrParameters; // the table's own for its name; may be none
    Ref<BehaviourModelBase> m_Parent;
    bool m_Destructed = false;
    std::shared_ptr<PostDragResolver> m_PostDragResolver;

private:
    Ref<const Component> Owner() const;
    int32_t m_HashCode = NextHashCode();
};

// The base of the models of movable objects.
class StandardDynamicPlacementModel : public PlacementModelBase {
public:
    void Destruct() override;
    virtual void AllTweensFinished() {}

protected:
    Action<> WhenTweensFinish() { return WhileCurrent(&StandardDynamicPlacementModel::AllTweensFinished); }
};

} // namespace game
