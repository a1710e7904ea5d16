#include "engine/tasks/task.h"

#include "engine/basics/console.h"
#include "engine/basics/time.h"
#include "engine/objects/routine.h"

namespace engine {

// Calls all callbacks, even if one throws.
static void CallAll(const std::vector<std::function<void()>>& calls) {
    for (const auto& call : calls) {
        try {
            call();
        } catch (...) {
            Console::Write(std::current_exception());
        }
    }
}

TaskState::~TaskState() {
    if (m_Error && !m_Observed) Console::Write(m_Error);
}

void TaskState::Await(Suspended waiter) {
    if (!m_Abandoned && !waiter.IsStale()) m_Waiters.push_back(std::move(waiter));
}

void TaskState::OnEnd(std::function<void()> listener) {
    if (m_Status != Pending)
        listener();
    else if (!m_Abandoned)
        m_Listeners.push_back(std::move(listener));
}

bool TaskState::Complete(Status status, std::exception_ptr error) {
    if (m_Status != Pending) return false;
    m_Status = status;
    m_Error = std::move(error);
    auto waiters = std::move(m_Waiters);
    auto listeners = std::move(m_Listeners);
    for (Suspended& waiter : waiters) waiter.Resume();
    CallAll(listeners);
    return true;
}

void TaskState::Abandon() {
    m_Abandoned = true;
    auto waiters = std::move(m_Waiters);
    m_Listeners.clear();
}

void TaskState::ThrowUnlessSucceeded() {
    Observe();
    if (m_Status == Failed) std::rethrow_exception(m_Error);
    if (m_Status == Cancelled) throw CancelledError();
    if (m_Status == Pending) throw InvalidOperationError("the task isn't done yet");
}

// ---- waits

namespace {

// Delays run as ownerless routines, so that delays and routines resume in the order they began.
Routine CompleteAfter(Wait wait, TaskSource<> source) {
    co_yield wait;
    source.Succeed();
}

Task<> AfterWait(Wait wait) {
    TaskSource<> source;
    Routines::StartFree(CompleteAfter(wait, source));
    return source.GetTask();
}

std::vector<Suspended> g_TimeUpdates, g_TimeUpdatesNow; // two, to reuse their memory

} // namespace

Task<> After(float seconds, Clock clock) {
    if (clock == Clock::Game) return AfterWait(Seconds(seconds));
    double (*now)() = clock == Clock::Real ? Time::Real : Time::Unscaled;
    double due = now() + seconds;
    return AfterWait(Until([now, due] { return now() >= due; }));
}

Task<> AfterFrame() { return AfterWait(NextFrame); }

void AfterTimeUpdate::Await(Suspended waiter) {
    if (!waiter.IsStale()) g_TimeUpdates.push_back(std::move(waiter));
}

void StepTimeUpdate() {
    g_TimeUpdatesNow.swap(g_TimeUpdates);
    for (Suspended& waiter : g_TimeUpdatesNow) waiter.Resume();
    g_TimeUpdatesNow.clear();
}

void ClearTasks() {
    do { // a task awaiting one of them may wait again
        { auto dropped = std::move(g_TimeUpdates); }
        Routines::Clear(); // the delays
    } while (!g_TimeUpdates.empty());
}

} // namespace engine
