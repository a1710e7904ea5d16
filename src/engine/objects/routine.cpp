#include "engine/objects/routine.h"

#include "engine/basics/console.h"
#include "engine/basics/time.h"
#include "engine/objects/component.h"

namespace engine {

struct RoutineRun {
    using Frame = std::coroutine_handle<Routine::promise_type>;

    Ref<Object> life; // optional: the run is dropped once this object is destroyed
    bool hasLife = false;
    const Component* ownerAddress = nullptr; // identifies the owner even during its destruction
    std::string name;
    std::vector<Frame> frames; // the innermost last
    Wait wait{Wait::ForFrame};
    int64_t waitingSince = 0; // the pass counter of its wait kind when the wait began
    double due = 0;           // game time, for a wait of seconds
    bool running = false, stopped = false;

    bool IsOrphan() const { return hasLife && !life; }
    ~RoutineRun() { Free(); }
    void Free(size_t from = 0) {
        while (frames.size() > from) {
            Frame last = frames.back();
            frames.pop_back(); // first: a local's destructor may stop this run again
            last.destroy();
        }
    }
    void DropInterrupted() {
        for (size_t i = 0; i < frames.size(); i++)
            if (const bool* interrupted = frames[i].promise().m_Interrupted; interrupted && *interrupted) Free(i + 1);
    }
    // Locals of a running routine live until its step ends.
    void Stop() {
        stopped = true;
        if (!running) Free();
    }
};

namespace {

std::vector<std::shared_ptr<RoutineRun>> g_Runs;
// Waits for a frame, seconds or a predicate count from the start of the frame, the others from their pass.
int64_t g_PhysicsPasses = 0, g_EndPasses = 0;

} // namespace

bool RoutineHandle::Running() const {
    auto run = m_Run.lock();
    return run && !run->stopped;
}

void RoutineHandle::Stop() const {
    if (auto run = m_Run.lock()) run->Stop();
}

RoutineHandle Routines::Start(Component& owner, Routine routine, std::string_view name) {
    auto run = std::make_shared<RoutineRun>();
    run->life = &owner;
    run->hasLife = true;
    run->ownerAddress = &owner;
    run->name = name;
    return Start(run, std::move(routine));
}

RoutineHandle Routines::StartFree(Routine routine, const Ref<Object>& life) {
    auto run = std::make_shared<RoutineRun>();
    run->life = life;
    run->hasLife = true;
    return Start(run, std::move(routine));
}

RoutineHandle Routines::StartFree(Routine routine) { return Start(std::make_shared<RoutineRun>(), std::move(routine)); }

RoutineHandle Routines::Start(std::shared_ptr<RoutineRun> run, Routine routine) {
    run->frames.push_back(std::exchange(routine.m_Frame, {}));
    g_Runs.push_back(run);
    Step(run);
    return RoutineHandle(run);
}

void Routines::StopAll(Component& owner) {
    for (size_t i = 0; i < g_Runs.size(); i++)
        if (g_Runs[i]->ownerAddress == &owner) g_Runs[i]->Stop();
}

void Routines::StopAll(Component& owner, std::string_view name) {
    for (size_t i = 0; i < g_Runs.size(); i++)
        if (g_Runs[i]->ownerAddress == &owner && g_Runs[i]->name == name) g_Runs[i]->Stop();
}

void Routines::StopOrphans() {
    for (size_t i = 0; i < g_Runs.size(); i++)
        if (g_Runs[i]->IsOrphan()) g_Runs[i]->Stop();
}

void Routines::Step(const std::shared_ptr<RoutineRun>& run) {
    run->running = true;
    for (bool ended = run->stopped; !ended;) {
        run->DropInterrupted();
        auto frame = run->frames.back();
        frame.resume();
        auto& promise = frame.promise();
        if (promise.m_Error) {
            Console::Write(promise.m_Error, run->life.Get());
            run->stopped = ended = true;
        } else if (frame.done()) {
            run->frames.pop_back();
            frame.destroy();
            if (run->frames.empty()) run->stopped = ended = true; // else the outer routine goes on in the same step
        } else if (promise.m_Inner) {
            run->frames.push_back(std::exchange(promise.m_Inner, {}));
            ended = run->stopped;
        } else {
            run->wait = promise.m_Wait;
            run->due = Time::Now() + run->wait.m_Seconds;
            run->waitingSince = run->wait.m_Kind == Wait::ForPhysicsStep  ? g_PhysicsPasses
                                : run->wait.m_Kind == Wait::ForEndOfFrame ? g_EndPasses
                                                                          : Time::Frame();
            ended = true;
        }
    }
    run->running = false;
    if (run->stopped) run->Free();
}

void Routines::Pass(bool (*due)(const RoutineRun& run)) {
    for (size_t i = 0, count = g_Runs.size(); i < count; i++) {
        auto run = g_Runs[i];
        if (run->IsOrphan()) run->Stop();
        try {
            if (!run->stopped && !run->running && due(*run)) Step(run);
        } catch (...) { // from a wait's predicate
            Console::Write(std::current_exception(), run->life.Get());
            run->Stop();
        }
    }
    std::erase_if(g_Runs, [](const auto& run) { return run->stopped && !run->running; });
}

bool Routines::FrameWaitIsOver(const RoutineRun& run) {
    if (run.waitingSince >= Time::Frame()) return false;
    switch (run.wait.m_Kind) {
    case Wait::ForFrame: return true;
    case Wait::ForSeconds: return Time::Now() >= run.due;
    case Wait::ForTest: return (*run.wait.m_Test)();
    default: return false;
    }
}

void Routines::StepFrame() { Pass(FrameWaitIsOver); }

void Routines::StepPhysics() {
    g_PhysicsPasses++;
    Pass([](const RoutineRun& run) {
        return run.wait.m_Kind == Wait::ForPhysicsStep && run.waitingSince < g_PhysicsPasses;
    });
}

void Routines::StepEndOfFrame() {
    g_EndPasses++;
    Pass(
        [](const RoutineRun& run) { return run.wait.m_Kind == Wait::ForEndOfFrame && run.waitingSince < g_EndPasses; });
}

void Routines::Clear() {
    for (size_t i = 0; i < g_Runs.size(); i++) g_Runs[i]->Stop();
    g_Runs.clear();
}

} // namespace engine
