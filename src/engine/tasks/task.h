#pragma once

#include "engine/basics/errors.h"
#include "engine/basics/suspended.h"

#include <exception>
#include <functional>
#include <memory>
#include <optional>
#include <utility>
#include <vector>

namespace engine {

// Thrown by awaiting a cancelled task.
struct CancelledError : Exception {
    CancelledError()
        : Exception("cancelled") {}
};

// State shared by a task and its awaiters. It completes once; awaiters resume inside the completing call.
class TaskState {
public:
    enum Status { Pending, Succeeded, Failed, Cancelled };

    ~TaskState();
    Status GetStatus() const { return m_Status; }
    const std::exception_ptr& Error() const { return m_Error; }
    void Await(Suspended waiter);
    void OnEnd(std::function<void()> listener);
    // Completes the task. Returns false if it was already complete.
    bool Complete(Status status, std::exception_ptr error = nullptr);
    // Marks the task as never completing: its current and future awaiters are destroyed where they wait.
    void Abandon();
    // Marks the error as handled, so that it isn't logged when the task is destroyed.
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

// An awaitable operation on the main thread. It runs immediately up to its first suspension, and ends with a value, an
// exception or cancellation; awaiting a cancelled task cancels the awaiter too. Copies share one task. An exception
// that is never awaited is logged when the task is destroyed.
//
//     Task<> Shop::Open() { co_await After(2); m_Door->Open(); }
//
// A task that is a member function of an Object ends with that object: it is destroyed where it waits, and its awaiters
// are cancelled. So does a function whose first parameter is an Object; give it a Ref if it shouldn't. Take parameters
// by value, and never make a capturing lambda a task. Store a lambda or braced value in a variable before passing it to
// an awaited call: the compiler mishandles temporaries there.
template <class T = void>
class [[nodiscard]] Task {
public:
    using promise_type = TaskPromise<T>;

    explicit Task(std::shared_ptr<TaskResult<T>> result)
        : m_Result(std::move(result)) {}

    TaskState::Status Status() const { return m_Result->GetStatus(); }
    bool Done() const { return Status() != TaskState::Pending; }
    // Returns the value of a successful task. Otherwise throws its exception or CancelledError.
    T Result() const {
        m_Result->ThrowUnlessSucceeded();
        if constexpr (!std::is_void_v<T>) return *m_Result->value;
    }
    std::exception_ptr Error() const {
        m_Result->Observe();
        return m_Result->Error();
    }
    // Calls `listener` when the task ends, or now if it has ended. If a deferred listener throws, the exception is
    // logged and the others are still called.
    void OnEnd(std::function<void()> listener) const { m_Result->OnEnd(std::move(listener)); }
    // Lets the task run without being awaited. An exception is still logged.
    void Forget() const {}

    struct Awaiter {
        std::shared_ptr<TaskResult<T>> m_Result;
        bool await_ready() const { return m_Result->GetStatus() != TaskState::Pending; }
        template <class Promise>
        void await_suspend(std::coroutine_handle<Promise> frame) {
            m_Result->Await(Suspended(frame, frame.promise().Owner()));
        }
        T await_resume() { return Task(m_Result).Result(); }
    };
    Awaiter operator co_await() const { return Awaiter{m_Result}; }

private:
    std::shared_ptr<TaskResult<T>> m_Result;
};

// Completes a task from outside. If the last copy is destroyed before that, the task is abandoned.
template <class T = void>
class TaskSource {
    struct Owner {
        std::shared_ptr<TaskResult<T>> result = std::make_shared<TaskResult<T>>();
        ~Owner() { result->Abandon(); }
    };

public:
    Task<T> GetTask() const { return Task<T>(m_Owner->result); }
    // Returns false if the task was already complete.
    template <class... V>
    bool Succeed(V&&... value) const {
        auto result = m_Owner->result; // the awaiters may destroy this source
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

// Base class of task promises: holds the result, and the owner of a member task.
template <class T>
class TaskPromiseBase {
public:
    TaskPromiseBase() = default;
    explicit TaskPromiseBase(const Object& owner)
        : m_Owner(&const_cast<Object&>(owner)) {}
    ~TaskPromiseBase() {
        if (m_Result) m_Result->Complete(TaskState::Cancelled); // its owner was destroyed while it waited
    }
    const Ref<Object>& Owner() const { return m_Owner; }

    Task<T> get_return_object() { return Task<T>(m_Result); }
    std::suspend_never initial_suspend() noexcept { return {}; }
    // Destroys the coroutine before its awaiters resume.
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
        } catch (const CancelledError&) { // from an awaited task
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
    Ref<Object> m_Owner; // null if it belongs to no object
};

template <class T>
class TaskPromise : public TaskPromiseBase<T> {
public:
    TaskPromise() = default;
    // Used for member functions of Objects, and for other functions whose first parameter is an Object. The compiler
    // selects it only in this form.
    template <class C, class... A>
        requires(std::is_convertible_v<C, const Object&>)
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
        requires(std::is_convertible_v<C, const Object&>)
    explicit TaskPromise(C&& self, A&&...)
        : TaskPromiseBase<void>(self) {}
    void return_void() {}
};

// ---- awaitables

enum class Clock { Game, Unscaled, Real };

// Completes in the first pass of a later frame in which the time has elapsed.
Task<> After(float seconds, Clock clock = Clock::Game);
Task<> AfterFrame(); // in the next frame, after all frame steps
// Resumes in the next frame, after the clocks advance and before any component steps. Doesn't allocate, so a task may
// await it every frame.
class AfterTimeUpdate {
public:
    bool await_ready() const { return false; }
    template <class Promise>
    void await_suspend(std::coroutine_handle<Promise> frame) const {
        Await(Suspended(frame, frame.promise().Owner()));
    }
    void await_resume() const {}

private:
    static void Await(Suspended waiter);
};

// Only the frame loop calls these.
void StepTimeUpdate();
void ClearTasks(); // drops tasks that await a time update or a delay, and all routines

} // namespace engine
