#pragma once

#include "engine/basics/event.h"
#include "engine/maths/vectors.h"
#include "engine/objects/component.h"
#include "layers.h"

#include <memory>
#include <string_view>
#include <typeinfo>
#include <vector>

namespace library {

class TweenAdaptiveEntityBase;

// Moves, rotates and scales its object smoothly towards targets, from its current state. Each property is an entity
// (see "library/core/motion/tween_entities.h"); one chain of calls sets up a motion:
//
//     TweenAdaptive::Begin(ball).Stop()                        // without `Stop`, a running motion gets new targets
//         .New<LocalPositionTA>().Set(place, 0.3f).SmoothOut(0.5f).Next()
//         .FinishMethod([this] { Bounce(); })
//         .Go();
//
// It updates after all frame steps. Once every entity has arrived it resets itself and then calls its finish action,
// which may start the next motion. Once an object's entities exist, only the actions allocate.
class TweenAdaptive final : public Component {
public:
    TweenAdaptive();
    ~TweenAdaptive() override;

    // Returns the object's `TweenAdaptive`, adding it if needed.
    static TweenAdaptive& Begin(SceneObject& object);

    // Returns the existing entity of that class unchanged, or a new idle one.
    template <class T>
    T& New() {
        TweenAdaptiveEntityBase* known = Find(typeid(T));
        return static_cast<T&>(known ? *known : Add(std::make_unique<T>()));
    }

    // These delay the first step: by late steps, then by seconds of game time, and concurrently by physics steps.
    TweenAdaptive& DelayUpdateFrames(int count) {
        m_DelayUpdateFrames = count;
        return *this;
    }
    TweenAdaptive& Delay(float seconds) {
        m_Delay = seconds;
        return *this;
    }
    TweenAdaptive& DelayFixedUpdateFrames(int count) {
        m_DelayFixedUpdateFrames = count;
        return *this;
    }

    // These set the callbacks for the first step, every step, and the end. Each replaces the previous callback.
    TweenAdaptive& StartMethod(Action<> action) {
        m_StartMethod = std::move(action);
        return *this;
    }
    TweenAdaptive& UpdateMethod(Action<> action) {
        m_UpdateMethod = std::move(action);
        return *this;
    }
    TweenAdaptive& FinishMethod(Action<> action) {
        m_FinishMethod = std::move(action);
        return *this;
    }

    TweenAdaptive& Go();
    // Stops in place, without calling the finish action.
    TweenAdaptive& Stop();
    // Clears targets, delays and actions.
    TweenAdaptive& Reset();

    void PhysicsStep() override;
    // May be called right after `Go` to take the first step at once.
    void LateFrameStep() override;

private:
    TweenAdaptiveEntityBase* Find(const std::type_info& type) const;
    TweenAdaptiveEntityBase& Add(std::unique_ptr<TweenAdaptiveEntityBase> entity);
    bool StepDelay();
    void Start();
    template <class F>
    void ForEachEntity(F&& f);

    float m_Delay = 0;
    int m_DelayUpdateFrames = 0;
    int m_DelayFixedUpdateFrames = 0;
    Action<> m_FinishMethod, m_StartMethod, m_UpdateMethod;
    bool m_FirstFrameAfterGo = false;
    std::vector<std::unique_ptr<TweenAdaptiveEntityBase>> m_Entities; // one per class, never removed
};

// One property moving to a target. Each step covers the same fraction of the remaining distance as of the remaining
// time. `TweenAdaptiveEntity` adds the chainable setters.
class TweenAdaptiveEntityBase {
public:
    virtual ~TweenAdaptiveEntityBase() = default;

    virtual void Reset();
    virtual void OnFirstFrameAfterGo() {}
    void FrameStep();
    void RunStartMethod();
    void RunUpdateMethod();
    bool IsCompleted() const { return !m_Moving; }

    void SetParent(TweenAdaptive& parent) { m_Parent = &parent; }
    TweenAdaptive& Next() { return *m_Parent; }

protected:
    // Advances the motion by `delta` seconds. Returns true when it has arrived.
    virtual bool Move(float delta) = 0;

    void SetTarget(Vector3 target, float time);
    SceneObject& Host() const { return m_Parent->Host(); }
    // These move a value towards the target, and return true if it was there already. The first applies smoothing.
    bool MoveVector3(Vector3& cur, float delta);
    bool MoveFloat(float& cur, float target, float delta);

    TweenAdaptive* m_Parent = nullptr; // the owner
    bool m_Moving = false;
    float m_TimeLeft = 0;
    Vector3 m_Target;
    float m_SmoothOut = 1;
    float m_SmoothIn = 0;
    float m_SmoothMul = 1; // the current speed factor, from 0 to 1
    Action<> m_FinishMethod, m_StartMethod, m_UpdateMethod;
};

// T is the derived class.
template <class T>
class TweenAdaptiveEntity : public TweenAdaptiveEntityBase {
public:
    // Slows the motion down towards its target, if `f` is below 1, by letting its time run slower than the clock.
    T& SmoothOut(float f) {
        m_SmoothOut = f;
        return Self();
    }
    // Starts from standstill, and is at full speed after 10 / f seconds.
    T& SmoothIn(float f) {
        m_SmoothIn = f;
        m_SmoothMul = 0;
        return Self();
    }

    // These set callbacks like those of `TweenAdaptive`, each called after the component's own. The finish action is
    // called when this property has arrived.
    T& StartMethod(Action<> action) {
        m_StartMethod = std::move(action);
        return Self();
    }
    T& UpdateMethod(Action<> action) {
        m_UpdateMethod = std::move(action);
        return Self();
    }
    T& FinishMethod(Action<> action) {
        m_FinishMethod = std::move(action);
        return Self();
    }

private:
    T& Self() { return static_cast<T&>(*this); }
};

} // namespace library
