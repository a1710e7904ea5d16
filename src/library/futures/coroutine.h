#pragma once

#include "engine/basics/event.h"
#include "engine/objects/routine.h"
#include "library/reactive/subscription.h"

namespace library {

// `Stopped` from outside, or `Finished` by itself.
enum class CoroutineState : uint8_t { Running, Stopped, Finished };

using CoroutineFinishedOrStopped = Action<bool /*finished*/>;

// A handle to work that spans several frames and can be stopped. Copies refer to the same work; a default-constructed
// handle is empty and reads as stopped. Dropping a handle doesn't stop the work.
//
//     m_Turning = ASync::EveryFrame([this] { return Turn(); });
//     co_yield m_Turning;                                      // in another routine: wait for its end
class ICoroutine {
public:
    // The implementation behind the handle.
    class Body : public IDisposable {
    public:
        CoroutineState state() const { return m_State; }
        virtual void AddOnFinish(const CoroutineFinishedOrStopped& listener) { m_OnFinish += listener; }
        void RemoveOnFinish(const CoroutineFinishedOrStopped& listener) { m_OnFinish -= listener; }

    protected:
        // Call once. Sets the final state and notifies the listeners.
        void End(CoroutineState state);

    private:
        CoroutineState m_State = CoroutineState::Running;
        Event<bool> m_OnFinish;
    };

    ICoroutine() = default;
    explicit ICoroutine(std::shared_ptr<Body> body)
        : m_Body(std::move(body)) {}

    CoroutineState state() const { return m_Body ? m_Body->state() : CoroutineState::Stopped; }
    bool keepWaiting() const { return state() == CoroutineState::Running; }
    void AddOnFinish(const CoroutineFinishedOrStopped& listener) const;
    void RemoveOnFinish(const CoroutineFinishedOrStopped& listener) const;
    void Dispose() const {
        if (m_Body) m_Body->Dispose();
    }
    operator Disposable() const { return m_Body ? m_Body : EmptyDisposable::_; }
    operator Routine() const;
    bool operator==(const ICoroutine&) const = default;

private:
    std::shared_ptr<Body> m_Body;
};

// A routine on a component. It ends silently if it throws, its component is destroyed or its object is deactivated: the
// state then stays `Running`, and no listener is called. A listener added after the end is called immediately.
class EngineCoroutine final : public ICoroutine::Body {
public:
    // Runs the first step inside this call.
    static ICoroutine Start(Component& component, Routine routine);

    void AddOnFinish(const CoroutineFinishedOrStopped& listener) override;
    // Stops the routine at its next step, not in this call.
    void Dispose() override { m_ShouldStop = true; }

private:
    static Routine Run(std::shared_ptr<EngineCoroutine> self, Routine routine);
    bool m_ShouldStop = false;
};

inline namespace CoroutineExts {

inline bool IsRunning(CoroutineState state) { return state == CoroutineState::Running; }
inline bool IsRunning(const ICoroutine& handle) { return IsRunning(handle.state()); }
// Returns true for `Stopped` too.
inline bool IsFinished(CoroutineState state) { return !IsRunning(state); }
inline bool IsFinished(const ICoroutine& handle) { return IsFinished(handle.state()); }
inline void Stop(const ICoroutine& handle) { handle.Dispose(); }
// Calls `onFinish` with whether the coroutine finished: when it ends, or immediately if it has ended.
ISubscription OnComplete(const ICoroutine& handle, CoroutineFinishedOrStopped onFinish);

} // namespace CoroutineExts

} // namespace library
