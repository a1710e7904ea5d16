#pragma once

#include "engine/tasks/async_reactive_property.h"
#include "library/values/option.h"
#include "services/states/game_state_base.h"

namespace services {

// Holds the current state. Must be owned by a `shared_ptr`, which its states refer to.
class StateContainer : public std::enable_shared_from_this<StateContainer> {
public:
    // Changes after the new state has started: until then, the old one is still current.
    AsyncReactiveProperty<Option<std::shared_ptr<GameStateBase>>> currentState;

    // Ends the current state and starts the new one, even when they are the same.
    void SetState(std::shared_ptr<GameStateBase> newState);
    // Returns an empty option before the first state is set.
    Option<std::shared_ptr<GameStateBase>> GetState() const { return currentState.Value(); }

    void FrameStep();
    void PhysicsStep();

private:
    bool m_IsStarting = false;
};

} // namespace services
