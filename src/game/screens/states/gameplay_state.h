#pragma once

#include "services/states/game_state_base.h"

namespace game {

// The hospital is open. The only state that saves.
class GameplayState final : public GameStateBase {
public:
    void AutoSave() override;
    void OnMap();

private:
    void Leave();
    bool m_Leaving = false;
};

} // namespace game
