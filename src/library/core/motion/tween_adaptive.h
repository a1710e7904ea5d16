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

// Moves, turns and scales its object smoothly towards targets, from wherever it is. Each property is an entity (see
// "library/core/motion/tween_entities.h"); one chain of calls sets up a motion:
//
//     TweenAdaptive::Begin(ball).Stop()                        // without `Stop`, what runs is given new targets
//         .New<LocalPositionTA>().Set(place, 0.3f).SmoothOut(0.5f).Next()
//         .FinishMethod([this] { Bounce(); })
//         .Go();
//
// It steps after all frame steps. Once every entity has arrived it resets itself, and then runs its finish action,
// which may start the next motion. Nothing is allocated but the actions, once an object has had its entities.
class TweenAdaptive final : public Component {
public:
    TweenAdaptive();
    ~TweenAdaptive() override;

    // The object's only one.
    static TweenAdaptive& Begin(SceneObject& object);

    // The entity of that class as it is, or a new idle one.
    template <class T>
    T& New() {
        TweenAdaptiveEntityBase* known = Find(typeid(T));
        return static_cast<T&>(known ? *known : Add(std::make_unique<T>()));
    }

    // The first step waits for late steps, then for seconds of game time, and meanwhile for physics steps.
    TweenAdaptive& DelayUpdateFrames(int count) { return m_DelayUpdateFrames = count, *this; }
    TweenAdaptive& Delay(float seconds) { return m_Delay = seconds, *this; }
    TweenAdaptive& DelayFixedUpdateFrames(int count) { return m_DelayFixedUpdateFrames = count, *this; }

    // Run in the first step, in every step, and after the end. Each replaces the one before.
    TweenAdaptive& StartMethod(Action<> action) { return m_StartMethod = std::move(action), *this; }
    TweenAdaptive& UpdateMethod(Action<> action) { return m_UpdateMethod = std::move(action), *this; }
    TweenAdaptive& FinishMethod(Action<> action) { return m_FinishMethod = std::move(action), *this; }

    TweenAdaptive& Go();
    // Where it is. No finish action runs.
    TweenAdaptive& Stop();
    // Forgets targets, delays and actions.
    TweenAdaptive& Reset();

    void PhysicsStep() override;
    // May be called right after `Go` to take the first step at once.
    void LateFrameStep() override;

private:
    TweenAdaptiveEntityBase* Find(const std::type_info& type) const;
    TweenAdaptiveEntityBase& Add(std::unique_ptr<TweenAdaptiveEntityBase> entity);
    bool Waits();
    void Start();
    template <class F>
    void ForEachEntity(F&& f);

    float m_Delay = 0;
    int m_DelayUpdateFrames = 0;
    int m_DelayFixedUpdateFrames = 0;
    Action<> m_FinishMethod, m_StartMethod, m_UpdateMethod;
    bool m_FirstFrameAfterGo = false;
    std::vector<std::unique_ptr<TweenAdaptiveEntityBase>> m_Entities; // one of each class, for good
};

// One property on its way to a target. In each step it covers the share of the remaining way that the step has of the
// remaining time. `TweenAdaptiveEntity` adds the calls of a chain.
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
    // One step of the motion, `delta` seconds long. True when it has arrived.
    virtual bool Move(float delta) = 0;

    void SetTarget(Vector3 target, float time);
    SceneObject& Host() const { return m_Parent->Host(); }
    // These step a value towards the target; true when it was there already. The first obeys the smoothing.
    bool MoveVector3(Vector3& cur, float delta);
    bool MoveFloat(float& cur, float target, float delta);

    TweenAdaptive* m_Parent = nullptr; // owns it
    bool m_Moving = false;
    float m_TimeLeft = 0;
    Vector3 m_Target;
    float m_SmoothOut = 1;
    float m_SmoothIn = 0;
    float m_SmoothMul = 1; // the speed now, from 0 at standstill to 1
    Action<> m_FinishMethod, m_StartMethod, m_UpdateMethod;
};

// T is the deriving class.
template <class T>
class TweenAdaptiveEntity : public TweenAdaptiveEntityBase {
public:
    // Below 1 the time runs slower than the clock, so that the motion slows down towards its target.
    T& SmoothOut(float f) { return m_SmoothOut = f, Self(); }
    // Starts from standstill, and is at full speed after 10 / f seconds.
    T& SmoothIn(float f) { return m_SmoothIn = f, m_SmoothMul = 0, Self(); }

    // As those of the component, each after its own. The finish action runs when this property has arrived.
    T& StartMethod(Action<> action) { return m_StartMethod = std::move(action), Self(); }
    T& UpdateMethod(Action<> action) { return m_UpdateMethod = std::move(action), Self(); }
    T& FinishMethod(Action<> action) { return m_FinishMethod = std::move(action), Self(); }

private:
    T& Self() { return static_cast<T&>(*this); }
};

} // namespace library
