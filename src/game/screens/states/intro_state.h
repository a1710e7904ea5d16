#pragma once

#include "services/states/game_state_base.h"

namespace game {

// The hospital in its garden, and the play button.
class IntroState final : public GameStateBase {
public:
    void Start() override;
    void Destroy() override;
    void OnPlay();
};

} // namespace game
