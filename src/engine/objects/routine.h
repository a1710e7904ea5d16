#pragma once

#include <coroutine>
#include <exception>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

namespace engine {

class Component;
class Object;
template <class T>
class Ref;

// The condition that a routine waits for.
class Wait {
public:
    enum Kind { ForFrame, ForSeconds, ForTest, ForPhysicsStep, ForEndOfFrame };

    constexpr explicit Wait(Kind kind, float seconds = 0)
        : m_Kind(kind)
        , m_Seconds(seconds) {}
    explicit Wait(std::function<bool()> test)
        : m_Kind(ForTest)
        , m_Test(std::make_shared<std::function<bool()>>(std::move(test))) {}

private:
    friend class Routines;
    Kind m_Kind;
    float m_Seconds = 0;
    std::shared_ptr<std::function<bool()>> m_Test;
};

inline constinit const Wait NextFrame{Wait::ForFrame};
inline constinit const Wait NextPhysicsStep{Wait::ForPhysicsStep};
inline constinit const Wait EndOfFrame{Wait::ForEndOfFrame};
// Waits in scaled game time; even 0 waits until the next frame.
inline Wait Seconds(float seconds) { return Wait(Wait::ForSeconds, seconds); }
// Polls the predicate once per frame, from the next frame on. The compiler mishandles temporaries with a destructor in
// a `co_yield` expression: store a lambda with non-trivial captures in a variable first.
template <class F>
    requires(std::is_lvalue_reference_v<F> || std::is_trivially_destructible_v<F>)
Wait Until(F&& test) { return Wait(std::function<bool()>(std::forward<F>(test))); }

class Interruptible;

// A coroutine that runs over several frames:
//
//     Routine Door::Open() { co_yield Seconds(0.5f); Swing(); co_yield NextFrame; co_yield Close(); }
//
// It does nothing until a component starts it. Take parameters by value, and never make a capturing lambda a routine:
// references and captures would dangle after the first wait.
class [[nodiscard]] Routine {
public:
    struct promise_type {
        Wait m_Wait{Wait::ForFrame};
        std::coroutine_handle<promise_type> m_Inner;
        const bool* m_Interrupted = nullptr; // set while it runs an Interruptible
        std::exception_ptr m_Error;

        Routine get_return_object() { return Routine(std::coroutine_handle<promise_type>::from_promise(*this)); }
        std::suspend_always initial_suspend() noexcept { return {}; }
        std::suspend_always final_suspend() noexcept { return {}; }
        void return_void() {}
        void unhandled_exception() { m_Error = std::current_exception(); }
        std::suspend_always yield_value(const Wait& wait) {
            m_Wait = wait;
            return {};
        }
        // Runs the inner routine to its end before continuing.
        std::suspend_always yield_value(Routine inner) {
            m_Inner = std::exchange(inner.m_Frame, {});
            m_Interrupted = nullptr;
            return {};
        }
        std::suspend_always yield_value(Interruptible inner);
        void await_transform(auto&&) = delete;
    };

    Routine(Routine&& other) noexcept
        : m_Frame(std::exchange(other.m_Frame, {})) {}
    Routine& operator=(Routine other) noexcept {
        std::swap(m_Frame, other.m_Frame);
        return *this;
    }
    ~Routine() {
        if (m_Frame) m_Frame.destroy();
    }

private:
    friend class Routines;
    explicit Routine(std::coroutine_handle<promise_type> frame)
        : m_Frame(frame) {}
    std::coroutine_handle<promise_type> m_Frame;
};

// Runs another routine to its end, or drops it if `interrupted` is true when its next step is due; the yielding routine
// then continues. The flag must live as long as the yielding routine.
class Interruptible {
public:
    Interruptible(Routine routine, const bool& interrupted)
        : m_Routine(std::move(routine))
        , m_Interrupted(&interrupted) {}

private:
    friend struct Routine::promise_type;
    Routine m_Routine;
    const bool* m_Interrupted;
};

inline std::suspend_always Routine::promise_type::yield_value(Interruptible inner) {
    yield_value(std::move(inner.m_Routine));
    m_Interrupted = inner.m_Interrupted;
    return {};
}

struct RoutineRun;

// Queries or stops a started routine. A routine that stops itself finishes its current step, which ends at the next
// `co_yield`: if that step returns to an outer routine, at the next one there.
class RoutineHandle {
public:
    RoutineHandle() = default;
    explicit RoutineHandle(std::weak_ptr<RoutineRun> run)
        : m_Run(std::move(run)) {}
    bool Running() const;
    void Stop() const;

private:
    std::weak_ptr<RoutineRun> m_Run;
};

// All started routines, stepped by the frame loop in the order they were started.
class Routines {
public:
    static RoutineHandle Start(Component& owner, Routine routine, std::string_view name);
    // Starts a routine that runs regardless of any object being active, until `life` is destroyed.
    static RoutineHandle StartFree(Routine routine, const Ref<Object>& life);
    static RoutineHandle StartFree(Routine routine);
    static void StopAll(Component& owner);
    static void StopAll(Component& owner, std::string_view name);
    static void StopOrphans(); // those whose object was destroyed

    // Run the passes of a frame. A wait that begins during a pass lasts until the next pass of its kind.
    static void StepFrame();
    static void StepPhysics();
    static void StepEndOfFrame();
    static void Clear();

private:
    static RoutineHandle Start(std::shared_ptr<RoutineRun> run, Routine routine);
    static void Step(const std::shared_ptr<RoutineRun>& run);
    static void Pass(bool (*due)(const RoutineRun& run));
    static bool FrameWaitIsOver(const RoutineRun& run);
    friend struct RoutineRun;
};

} // namespace engine
