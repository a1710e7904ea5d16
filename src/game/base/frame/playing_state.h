#pragma once

#include "services/states/game_state_base.h"

namespace game {

// Base class of the state in which the player is inside a world. It lets objects distinguish play from loading without
// knowing the screens.
class PlayingState : public GameStateBase {
public:
    static bool IsCurrent();
};

} // namespace game
