/*
 * Replaces states in a fixed order: the old one is destroyed, the new one gets its parent and
 * starts, and then it is published. Steps go to the published state, if there is one.
 */
#include "services/states/state_container.h"

#include "engine/basics/errors.h"
#include "library/core/log.h"

namespace services {

std::string GameStateBase::ToString() const { return ReadableName(typeid(*this)); }

void StateContainer::SetState(std::shared_ptr<GameStateBase> newState) {
    if (m_IsStarting) Log::Error(ToText(newState) + " was set while another state starts, which will take its place.");
    if (auto current = GetState()) current->Destroy();
    // Set before Start, which may already need the container.
    newState->SetParent(weak_from_this());
    {
        // Clears the flag even if Start throws; otherwise every later change would be logged as a
        // nested one.
        struct Starting {
            bool& is;
            ~Starting() { is = false; }
        } starting{m_IsStarting = true};
        newState->Start();
    }
    currentState.SetValue(Some::a(newState));
}

void StateContainer::FrameStep() {
    // The local copy shares ownership, so a state that replaces itself during its step lives until
    // the step returns.
    if (auto current = GetState()) current->FrameStep();
}

void StateContainer::PhysicsStep() {
    if (auto current = GetState()) current->PhysicsStep();
}

} // namespace services
