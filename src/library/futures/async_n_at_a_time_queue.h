#pragma once

#include "library/core/log.h"
#include "library/futures/future.h"

#include <deque>

namespace library {

// Runs a limited number of tasks at a time and queues the others. A task runs until its future completes.
//
//     ASyncNAtATimeQueue<std::string, Picture> m_Loads{2, [](const std::string& path) { return Load(path); }};
//     Subscribe(m_Loads.Enqueue("ward.png"), ...);
template <class Params = void, class Return = void>
class ASyncNAtATimeQueue;

template <>
class ASyncNAtATimeQueue<void, void> {
public:
    // `execute` returns the future of its task, or takes a promise to complete.
    template <class F>
    static auto A(F execute, uint16_t maxTasks = 1) {
        return Over(std::function(std::move(execute)), maxTasks);
    }

private:
    template <class R, class P>
    static auto Over(std::function<Future<R>(P)> execute, uint16_t maxTasks) {
        return ASyncNAtATimeQueue<std::decay_t<P>, R>(maxTasks, std::move(execute));
    }
    template <class P, class R>
    static auto Over(std::function<void(P, Promise<R>)> execute, uint16_t maxTasks) {
        return ASyncNAtATimeQueue<std::decay_t<P>, R>(maxTasks, [execute](const std::decay_t<P>& p) {
            return Future<>::Async<R>([&](const Promise<R>& promise) { execute(p, promise); });
        });
    }
};

template <class Params, class Return>
class ASyncNAtATimeQueue : public IDisposable {
public:
    ASyncNAtATimeQueue(uint32_t maxTasks, std::function<Future<Return>(const Params&)> execute)
        : m_MaxTasks(maxTasks)
        , m_Execute(std::move(execute)) {}
    ASyncNAtATimeQueue(const ASyncNAtATimeQueue&) = delete;
    ASyncNAtATimeQueue& operator=(const ASyncNAtATimeQueue&) = delete;

    uint32_t running() const { return m_Running; }
    uint32_t queued() const { return static_cast<uint32_t>(m_Queue.size()); }

    Future<Return> Enqueue(Params p) {
        if (m_Running < m_MaxTasks) return RunTask(p);
        FutureImpl<Return> future;
        m_Queue.push_back({std::move(p), future});
        return future;
    }
    // Running tasks continue but no longer free their slots; queued tasks never start.
    void Dispose() override { m_Lifetime = std::make_shared<int>(); }

private:
    struct QueueEntry {
        Params p;
        Promise<Return> promise;
    };

    Future<Return> RunTask(const Params& p) {
        Future<Return> future = Start(p);
        Listen(m_Lifetime, future, [this](const Return&) { TaskCompleted(); });
        return future;
    }
    // Frees the slot again if starting the task throws.
    Future<Return> Start(const Params& p) {
        m_Running++;
        try {
            return m_Execute(p);
        } catch (...) {
            TaskCompleted();
            throw;
        }
    }
    void TaskCompleted() {
        m_Running--;
        if (!m_IsStarting) StartWaiting();
    }
    // Starts queued tasks in a loop, since many may complete immediately. Their promises are completed last to first; a
    // listener may destroy the queue.
    void StartWaiting() {
        std::weak_ptr<void> lifetime = m_Lifetime;
        std::vector<std::pair<Future<Return>, Promise<Return>>> started;
        std::exception_ptr error;
        m_IsStarting = true;
        while (m_Running < m_MaxTasks && !m_Queue.empty()) {
            QueueEntry entry = std::move(m_Queue.front());
            m_Queue.pop_front();
            try {
                started.emplace_back(RunTask(entry.p), entry.promise);
            } catch (...) {
                if (error) Log::Exception(error);
                error = std::current_exception();
            }
        }
        m_IsStarting = false;
        for (size_t i = started.size(); i-- > 0;)
            Listen(lifetime, started[i].first,
                   [promise = started[i].second](const Return& value) { promise.Complete(value); });
        if (error) std::rethrow_exception(error);
    }

    // Subscribes, but ignores a value that arrives after the queue is disposed or destroyed.
    template <class F>
    static void Listen(const std::weak_ptr<void>& lifetime, const Future<Return>& future, F action) {
        Subscribe(future, [lifetime, action](const Return& value) {
            if (!lifetime.expired()) action(value);
        });
    }

    std::deque<QueueEntry> m_Queue;
    const uint32_t m_MaxTasks;
    const std::function<Future<Return>(const Params&)> m_Execute;
    uint32_t m_Running = 0;
    bool m_IsStarting = false;
    std::shared_ptr<void> m_Lifetime = std::make_shared<int>(); // until `Dispose`; last field, so destroyed first
};

} // namespace library
