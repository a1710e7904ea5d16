#pragma once

#include "services/states/state_manager.h"

namespace game {

// The state that the game is in, if it is of that class; else none.
template <class S>
std::shared_ptr<S> CurrentState() {
    auto state = StateManager::Instance ? StateManager::Instance->GetState() : None::_;
    return state ? std::dynamic_pointer_cast<S>(*state) : nullptr;
}

} // namespace game
