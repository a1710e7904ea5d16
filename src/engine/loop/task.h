#pragma once

#include "engine/basics/errors.h"
#include "engine/objects/ref.h"

#include <coroutine>
#include <exception>
#include <functional>
#include <memory>
#include <optional>
#include <utility>
#include <vector>

namespace engine {

// What awaiting a cancelled task raises.
struct CancelledError : Exception {
    CancelledError()
        : Exception("cancelled") {}
};

// A suspended coroutine. Owns it: dropped without being resumed, it takes the coroutine with it. One that belongs to an
// object goes on only while that lives.
class Suspended {
public:
    Suspended(std::coroutine_handle<> frame, const Ref<Object>* life)
        : m_Frame(frame)
        , m_HasLife(life != nullptr) {
        if (life) m_Life = *life;
    }
    Suspended(Suspended&& other) noexcept
        : m_Frame(std::exchange(other.m_Frame, {}))
        , m_Life(other.m_Life)
        , m_HasLife(other.m_HasLife) {}
    Suspended& operator=(Suspended&&) = delete;
    ~Suspended() {
        if (m_Frame) m_Frame.destroy();
    }
    void Resume() {
        if (!m_HasLife || m_Life) std::exchange(m_Frame, {}).resume();
    }

private:
    std::coroutine_handle<> m_Frame;
    Ref<Object> m_Life;
    bool m_HasLife;
};

// What a task and those who await it share. It completes once; whoever awaits goes on inside the completing call.
class TaskState {
public:
    enum Status { Pending, Succeeded, Failed, Cancelled };

    ~TaskState();
    Status GetStatus() const { return m_Status; }
    const std::exception_ptr& Error() const { return m_Error; }
    void Await(Suspended waiter);
    void OnEnd(std::function<void()> listener);
    // Called by who completes it. False when it was complete already.
    bool Complete(Status status, std::exception_ptr error = nullptr);
    // Nobody can complete it any more: those who wait, now or later, are let go without a word.
    void Abandon();
    // An error that somebody has seen isn't reported when the task is forgotten.
    void Observe() { m_Observed = true; }
    void ThrowUnlessSucceeded();

private:
    Status m_Status = Pending;
    bool m_Observed = false;
    bool m_Abandoned = false;
    std::exception_ptr m_Error;
    std::vector<Suspended> m_Waiters;
    std::vector<std::function<void()>> m_Listeners;
};

template <class T>
struct TaskResult : TaskState {
    std::optional<T> value;
};
template <>
struct TaskResult<void> : TaskState {};

template <class T>
class TaskPromise;

// Work that is awaited on the main thread. It runs at once up to its first real wait, and completes with a value, an
// error, or cancelled: so does one that awaits what is cancelled. Copies are the same task. An error that nobody awaits
// is logged when the task is forgotten.
//
//     Task<> Shop::Open() { co_await After(2); m_Door->Open(); }
//
// A task that is a member of a component ends with it. Parameters are taken by value; no capturing lambda is itself a
// task; a lambda or a braced value handed to something awaited gets a name on the line before (the compiler mishandles
// temporaries there).
template <class T = void>
class [[nodiscard]] Task {
public:
    using promise_type = TaskPromise<T>;

    explicit Task(std::shared_ptr<TaskResult<T>> result)
        : m_Result(std::move(result)) {}

    TaskState::Status Status() const { return m_Result->GetStatus(); }
    bool Done() const { return Status() != TaskState::Pending; }
    // The value of a task that succeeded; its error or CancelledError otherwise.
    T Result() const {
        m_Result->ThrowUnlessSucceeded();
        if constexpr (!std::is_void_v<T>) return *m_Result->value;
    }
    std::exception_ptr Error() const {
        m_Result->Observe();
        return m_Result->Error();
    }
    // At once when it is done already. An error of a listener that was waiting is logged; the others still hear.
    void OnEnd(std::function<void()> listener) const { m_Result->OnEnd(std::move(listener)); }
    // Lets it run on by itself. An error is still logged.
    void Forget() const {}

    struct Awaiter {
        std::shared_ptr<TaskResult<T>> m_Result;
        bool await_ready() const { return m_Result->GetStatus() != TaskState::Pending; }
        template <class Promise>
        void await_suspend(std::coroutine_handle<Promise> frame) {
            m_Result->Await(Suspended(frame, frame.promise().Life()));
        }
        T await_resume() { return Task(m_Result).Result(); }
    };
    Awaiter operator co_await() const { return Awaiter{m_Result}; }

private:
    std::shared_ptr<TaskResult<T>> m_Result;
};

// Completes a task from outside. When the last copy goes without having done so, those who wait are let go.
template <class T = void>
class TaskSource {
    struct Owner {
        std::shared_ptr<TaskResult<T>> result = std::make_shared<TaskResult<T>>();
        ~Owner() { result->Abandon(); }
    };

public:
    Task<T> GetTask() const { return Task<T>(m_Owner->result); }
    // False when it was complete already.
    template <class... V>
    bool Succeed(V&&... value) const {
        auto result = m_Owner->result; // the source may go in what follows
        if (result->GetStatus() != TaskState::Pending) return false;
        if constexpr (!std::is_void_v<T>) result->value.emplace(std::forward<V>(value)...);
        return result->Complete(TaskState::Succeeded);
    }
    bool Fail(std::exception_ptr error) const {
        return std::shared_ptr(m_Owner->result)->Complete(TaskState::Failed, error);
    }
    bool Cancel() const { return std::shared_ptr(m_Owner->result)->Complete(TaskState::Cancelled); }

private:
    std::shared_ptr<Owner> m_Owner = std::make_shared<Owner>();
};

// What all promises of tasks have in common: a result, and the object that a member task belongs to.
template <class T>
class TaskPromiseBase {
public:
    TaskPromiseBase() = default;
    explicit TaskPromiseBase(const Object& life)
        : m_Life(&const_cast<Object&>(life))
        , m_HasLife(true) {}
    ~TaskPromiseBase() {
        if (m_Result) m_Result->Complete(TaskState::Cancelled); // its object died while it waited
    }
    const Ref<Object>* Life() const { return m_HasLife ? &m_Life : nullptr; }

    Task<T> get_return_object() { return Task<T>(m_Result); }
    std::suspend_never initial_suspend() noexcept { return {}; }
    // The coroutine is gone before those who await it go on.
    struct End {
        bool await_ready() noexcept { return false; }
        template <class Promise>
        void await_suspend(std::coroutine_handle<Promise> frame) noexcept {
            auto result = std::exchange(frame.promise().m_Result, {});
            auto error = frame.promise().m_Error;
            auto status = frame.promise().m_EndsAs;
            frame.destroy();
            result->Complete(status, error);
        }
        void await_resume() noexcept {}
    };
    End final_suspend() noexcept { return {}; }
    void unhandled_exception() {
        try {
            throw;
        } catch (const CancelledError&) { // of what it awaited
            m_EndsAs = TaskState::Cancelled;
        } catch (...) {
            m_EndsAs = TaskState::Failed;
            m_Error = std::current_exception();
        }
    }

protected:
    std::shared_ptr<TaskResult<T>> m_Result = std::make_shared<TaskResult<T>>();
    TaskState::Status m_EndsAs = TaskState::Succeeded;
    std::exception_ptr m_Error;

private:
    Ref<Object> m_Life;
    bool m_HasLife = false;
};

template <class T>
class TaskPromise : public TaskPromiseBase<T> {
public:
    TaskPromise() = default;
    // Taken for members of objects. In this form alone does the compiler choose it.
    template <class C, class... A>
        requires std::is_convertible_v<C, const Object&>
    explicit TaskPromise(C&& self, A&&...)
        : TaskPromiseBase<T>(self) {}
    template <class V>
    void return_value(V&& value) {
        this->m_Result->value.emplace(std::forward<V>(value));
    }
};
template <>
class TaskPromise<void> : public TaskPromiseBase<void> {
public:
    TaskPromise() = default;
    template <class C, class... A>
        requires std::is_convertible_v<C, const Object&>
    explicit TaskPromise(C&& self, A&&...)
        : TaskPromiseBase<void>(self) {}
    void return_void() {}
};

// ---- what tasks wait for

enum class Clock { Game, Unscaled, Real };

// Over at the first pass of a later frame at which the time has come.
Task<> After(float seconds, Clock clock = Clock::Game);
Task<> AfterFrame(); // in the next frame, after all frame steps
Task<> AfterEndOfFrame();
// When the clocks of the next frame have just advanced, before any component steps. Allocates nothing, so a task may
// wait so in every frame.
class AfterTimeUpdate {
public:
    bool await_ready() const { return false; }
    template <class Promise>
    void await_suspend(std::coroutine_handle<Promise> frame) const {
        Await(Suspended(frame, frame.promise().Life()));
    }
    void await_resume() const {}

private:
    static void Await(Suspended waiter);
};
// Asked once a frame, first in the next one.
Task<> WhenTrue(std::function<bool()> test);

// Runs a function on the main thread, at the start of the next frame. The only thing here that other threads may call.
void PostToMainThread(std::function<void()> call);

// For the frame loop alone.
void StepTimeUpdate();
void ClearTasks(); // drops those that wait for it, and what was posted

} // namespace engine
