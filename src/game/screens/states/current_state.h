#pragma once

#include "services/states/state_manager.h"

namespace game {

// Returns the current game state if it is of that class, or else null.
template <class S>
std::shared_ptr<S> CurrentState() {
    auto state = StateManager::Instance ? StateManager::Instance->GetState() : None::_;
    return state ? std::dynamic_pointer_cast<S>(*state) : nullptr;
}

} // namespace game
