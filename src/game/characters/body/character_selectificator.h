#pragma once

#include "game/world/selection/selectificator_base.h"

namespace game {

// Quiets a character while it waits in the selection bar.
class CharacterSelectificator final : public SelectificatorBase {
public:
    void SetGui() override;
    void SetGame() override;
};

} // namespace game
