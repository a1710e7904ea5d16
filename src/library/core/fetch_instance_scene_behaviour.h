#pragma once

#include "engine/basics/enum_names.h"
#include "library/core/instance_scene_behaviour.h"

namespace library {

enum class FetchType { NotFetched, Fetched, Finished };
ENUM_NAMES(FetchType, NotFetched, Fetched, Finished)

// An `InstanceSceneBehaviour` that fetches something at its start and queues actions until then. Override `Fetch` with
// a routine that sets the status to `Fetched` on success; after a failure the actions never run.
template <class T>
class FetchInstanceSceneBehaviour : public InstanceSceneBehaviour<T> {
public:
    void FirstFrameStep() override { this->StartRoutine(Fetch()); }
    void FrameStep() override {
        if (m_Status != FetchType::Fetched) return;
        m_Status = FetchType::Finished;
        OnFetched();
    }
    virtual Routine Fetch() { co_yield NextFrame; }
    virtual void OnFetched() { m_Delegates(); }

    // Queues the action, or calls it immediately if the fetch is done.
    void RegisterRunAfterFetch(Action<> d) {
        if (m_Status == FetchType::NotFetched)
            m_Delegates += std::move(d);
        else if (d)
            d();
    }

protected:
    FetchType m_Status = FetchType::NotFetched;

private:
    Event<> m_Delegates;
};

} // namespace library
