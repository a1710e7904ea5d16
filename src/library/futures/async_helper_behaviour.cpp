#include "library/futures/async_helper_behaviour.h"

#include "engine/basics/time.h"
#include "engine/objects/world.h"
#include "library/core/a_list.h"
#include "library/core/log.h"

namespace library {

void ASyncHelperBehaviour::Remove(const Action<>& action, int64_t frame) {
    auto found = std::ranges::find(m_ActionsForNextFrame, Entry{action, frame});
    if (found == m_ActionsForNextFrame.end()) return;
    if (m_IsRunningActions)
        found->action = nullptr;
    else
        m_ActionsForNextFrame.erase(found);
}

void ASyncHelperBehaviour::FrameStep() {
    RunActions();
    m_OnUpdate.Push({});
}

// Replaces each action that has run with the last one, which therefore runs next. Actions added for this frame during
// the pass also run.
void ASyncHelperBehaviour::RunActions() {
    m_IsRunningActions = true;
    for (size_t i = 0; i < m_ActionsForNextFrame.size();) {
        Entry entry = m_ActionsForNextFrame[i];
        if (entry.action && entry.frame > Time::Frame()) {
            i++;
            continue;
        }
        try {
            if (entry.action) entry.action();
        } catch (...) {
            Log::Exception(std::current_exception());
        }
        AList::RemoveAtReplacingWithLast(m_ActionsForNextFrame, static_cast<int64_t>(i));
    }
    m_IsRunningActions = false;
}

// Clears the action, because the component lives until the end of the frame, which may have more physics steps.
void ASyncFixedUpdateHelperBehaviour::Cancel() {
    m_Act = nullptr;
    World::Destroy(this);
}

void ASyncFixedUpdateHelperBehaviour::PhysicsStep() {
    if (!m_Act) return;
    m_TimeLeft -= Time::PhysicsDelta;
    if (m_TimeLeft > 0.00001f) return;
    Action<> act = m_Act;
    Cancel();
    act();
}

} // namespace library
