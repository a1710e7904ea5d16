#include "engine/drawing/drawn_ahead.h"

#include <atomic>
#include <chrono>
#include <condition_variable>
#include <deque>
#include <future>
#include <malloc.h>
#include <mutex>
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
        std::lock_guard lock(m_Lock);
        m_Jobs.push_back(std::move(job));
        m_Changed.notify_one();
    }

private:
    Drawers() {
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
        m_Changed.notify_all();
        for (std::thread& thread : m_Threads) thread.join();
    }
    void Work() {
        while (std::shared_ptr<DrawnAhead::Job> job = Next()) job->RunOnce();
    }
    std::shared_ptr<DrawnAhead::Job> Next() {
        std::unique_lock lock(m_Lock);
        m_Changed.wait(lock, [this] { return m_Ends || !m_Jobs.empty(); });
        if (m_Ends) return nullptr;
        std::shared_ptr<DrawnAhead::Job> next = std::move(m_Jobs.front());
        m_Jobs.pop_front();
        return next;
    }

    std::mutex m_Lock;
    std::condition_variable m_Changed;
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
