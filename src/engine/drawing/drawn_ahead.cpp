#include "engine/drawing/drawn_ahead.h"

#include <atomic>
#include <chrono>
#include <deque>
#include <future>
#include <malloc.h>
#include <mutex>
#include <semaphore.h>
#include <thread>

namespace engine {

struct DrawnAhead::Job {
    std::packaged_task<Image()> draw;
    std::atomic<bool> begun = false;
    std::future<Image> done = draw.get_future();

    explicit Job(std::function<Image()> work)
        : draw(std::move(work)) {}
    void RunOnce() {
        if (!begun.exchange(true)) draw();
    }
};

// The worker threads. They live as long as the program.
class Drawers {
public:
    static Drawers& All() {
        static Drawers all;
        return all;
    }
    void Add(std::shared_ptr<DrawnAhead::Job> job) {
        {
            std::lock_guard lock(m_Lock);
            m_Jobs.push_back(std::move(job));
        }
        sem_post(&m_Wakeups);
    }

private:
    Drawers() {
        sem_init(&m_Wakeups, 0, 0);
        // By default malloc keeps each thread's freed images for reuse: over 100 MB once a world is drawn.
        mallopt(M_MMAP_THRESHOLD, 256 << 10);
        mallopt(M_TRIM_THRESHOLD, 4 << 20);
        // Leaves one core for the game, and limits heat on a phone.
        unsigned threads = std::clamp(std::thread::hardware_concurrency(), 2u, 5u) - 1;
        for (unsigned i = 0; i < threads; i++) m_Threads.emplace_back([this] { Work(); });
    }
    ~Drawers() {
        {
            std::lock_guard lock(m_Lock);
            m_Ends = true;
        }
        for (size_t i = 0; i < m_Threads.size(); i++) sem_post(&m_Wakeups);
        for (std::thread& thread : m_Threads) thread.join();
        sem_destroy(&m_Wakeups);
    }
    void Work() {
        while (std::shared_ptr<DrawnAhead::Job> job = Next()) job->RunOnce();
    }
    std::shared_ptr<DrawnAhead::Job> Next() {
        while (sem_wait(&m_Wakeups) != 0) continue; // interrupted by a signal
        std::lock_guard lock(m_Lock);
        if (m_Ends) return nullptr;
        std::shared_ptr<DrawnAhead::Job> next = std::move(m_Jobs.front());
        m_Jobs.pop_front();
        return next;
    }

    std::mutex m_Lock;
    // One for each job. Notifying a condition variable would block the frame while a worker waits for a busy core.
    sem_t m_Wakeups;
    std::deque<std::shared_ptr<DrawnAhead::Job>> m_Jobs;
    bool m_Ends = false;
    std::vector<std::thread> m_Threads;
};

DrawnAhead::DrawnAhead(std::function<Image()> draw)
    : m_Job(std::make_shared<Job>(std::move(draw))) {
    Drawers::All().Add(m_Job);
}

// Cancels the job if it hasn't started.
DrawnAhead::~DrawnAhead() { m_Job->begun = true; }

bool DrawnAhead::Done() const { return m_Job->done.wait_for(std::chrono::seconds(0)) == std::future_status::ready; }

Image DrawnAhead::Take() {
    m_Job->RunOnce();
    return m_Job->done.get();
}

} // namespace engine
