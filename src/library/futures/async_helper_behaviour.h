#pragma once

#include "engine/objects/component.h"
#include "library/reactive/rx_ref.h"
#include "library/reactive/subject2.h"

namespace library {

// The scheduler's own component, on an object that outlives all scenes. Pending actions are lost when it is destroyed;
// the next use of `ASync` creates a new one.
class ASyncHelperBehaviour final : public Component {
public:
    IRxObservable2<Unit> onUpdate() const { return m_OnUpdate; }
    IRxObservable2<Unit> onLateUpdate() const { return m_OnLateUpdate; }
    IRxObservable2<bool> onPause() const { return m_OnPause; }
    IRxObservable2<Unit> onQuit() const { return m_OnQuit; }
    IRxVal<bool> hasFocus() const { return m_HasFocus; }

    // Runs the action in the first pass from that frame on.
    void Add(Action<> action, int64_t frame) { m_ActionsForNextFrame.push_back({std::move(action), frame}); }
    // Removes the first equal action and frame, unless it has already run.
    void Remove(const Action<>& action, int64_t frame);

    void FrameStep() override;
    void LateFrameStep() override { m_OnLateUpdate.Push({}); }
    void PauseStep(bool paused) override { m_OnPause.Push(paused); }
    void FocusStep(bool focused) override { m_HasFocus.value(focused); }
    void QuitStep() override { m_OnQuit.Push({}); }

private:
    struct Entry {
        Action<> action; // null if it was removed during the pass
        int64_t frame;
        bool operator==(const Entry&) const = default;
    };
    void RunActions();

    Subject2<bool> m_OnPause;
    Subject2<Unit> m_OnQuit, m_OnLateUpdate, m_OnUpdate;
    RxRef<bool> m_HasFocus{true};
    std::vector<Entry> m_ActionsForNextFrame;
    bool m_IsRunningActions = false;
};

// Hosts routines on any object.
class ASyncHelperBehaviourEmpty final : public Component {};

// One delay that is counted in physics steps.
class ASyncFixedUpdateHelperBehaviour final : public Component {
public:
    void Init(float timeLeft, Action<> act) { m_TimeLeft = timeLeft, m_Act = std::move(act); }
    void Cancel();
    void PhysicsStep() override;

private:
    float m_TimeLeft = 0; // seconds
    Action<> m_Act;
};

} // namespace library
