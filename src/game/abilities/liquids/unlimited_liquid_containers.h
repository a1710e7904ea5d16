#pragma once

#include "game/abilities/liquids/liquid_container.h"

namespace game {

// An endless drain: it takes any amount and stays empty.
class LiquidUnlimitedTakerContainer : public LiquidContainer {
public:
    int ChangeLiquidLevel(int delta, LiquidContainer* source, Color color, bool ignoreDeltaForColor) override;
    int GetLiquidFillRate() const override { return 0; }
};

// An endless source: it gives any amount and stays full.
class LiquidUnlimitedGiveContainer : public LiquidUnlimitedTakerContainer {
public:
    int GetLiquidFillRate() const override { return Full; }
};

} // namespace game
