#pragma once

#include "engine/basics/event.h"
#include "engine/loop/routine.h"
#include "library/reactive/subscription.h"

namespace library {

// `Stopped` by somebody else, or `Finished` by itself.
enum class CoroutineState : uint8_t { Running, Stopped, Finished };

using CoroutineFinishedOrStopped = Action<bool /*finished*/>;

// Something that goes on over several frames, and can be stopped. Copies are the same one; a new handle is of nothing,
// and reads as stopped. Letting go of it ends nothing.
//
//     m_Turning = ASync::EveryFrame([this] { return Turn(); });
//     co_yield m_Turning;                                      // in another routine: wait for its end
class ICoroutine {
public:
    // The part that does the work.
    class Body : public IDisposable {
    public:
        CoroutineState state() const { return m_State; }
        virtual void AddOnFinish(const CoroutineFinishedOrStopped& listener) { m_OnFinish += listener; }
        void RemoveOnFinish(const CoroutineFinishedOrStopped& listener) { m_OnFinish -= listener; }

    protected:
        // Once, and then it tells the listeners.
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

// A routine on a component. It ends without a word when it fails, its component is destroyed or its object deactivated:
// the state stays `Running` then, and no listener is called. One that comes after the end is called at once.
class EngineCoroutine final : public ICoroutine::Body {
public:
    // The first step runs inside this call.
    static ICoroutine Start(Component& component, Routine routine);

    void AddOnFinish(const CoroutineFinishedOrStopped& listener) override;
    // It is stopped when its next step comes, and not in this call.
    void Dispose() override { m_ShouldStop = true; }

private:
    static Routine Run(std::shared_ptr<EngineCoroutine> self, Routine routine);
    bool m_ShouldStop = false;
};

inline namespace CoroutineExts {

inline bool IsRunning(CoroutineState state) { return state == CoroutineState::Running; }
inline bool IsRunning(const ICoroutine& handle) { return IsRunning(handle.state()); }
// Or stopped.
inline bool IsFinished(CoroutineState state) { return !IsRunning(state); }
inline bool IsFinished(const ICoroutine& handle) { return IsFinished(handle.state()); }
inline void Stop(const ICoroutine& handle) { handle.Dispose(); }
// Called with whether it finished: at its end, or at once when it has ended.
ISubscription OnComplete(const ICoroutine& handle, CoroutineFinishedOrStopped onFinish);

} // namespace CoroutineExts

} // namespace library
