/*
 * Forwards state changes to the container, and turns loss of focus, pausing and quitting into a
 * save of the current state, if one is set.
 */
#include "services/states/state_manager.h"

#include "engine/objects/component_class.h"
#include "library/core/log.h"

namespace services {

void StateManager::SetState(std::shared_ptr<GameStateBase> state, const std::string& debugName) {
    // Logged first, because the state is moved away by the next call.
    Log::Info("StateManager state changed to " + ToText(state) + ", debugName=" + debugName + ".");
    m_Container->SetState(std::move(state));
}

void StateManager::FocusStep(bool focused) {
    // A pause may follow the loss of focus, so a state must cope with saving twice in a row.
    if (!focused) AutoSave();
}

void StateManager::PauseStep(bool paused) {
    if (paused) AutoSave();
}

void StateManager::AutoSave() {
    if (auto state = GetState()) state->AutoSave();
}

COMPONENTS(StateManager)

} // namespace services
