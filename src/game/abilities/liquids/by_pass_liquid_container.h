#pragma once

#include "game/abilities/liquids/liquid_container.h"

namespace game {

// A funnel: it holds nothing itself, and forwards to the container of the movable object that it sits in. Anywhere
// else it swallows what is poured into it.
class ByPassLiquidContainer final : public LiquidContainer {
public:
    int ChangeLiquidLevel(int delta, LiquidContainer* source, Color color, bool ignoreDeltaForColor) override;
    int GetLiquidFillRate() const override;
    bool MustGiveLiquid(LiquidContainer& receiver) override;
    void EndPour() override;
    void EndToBePoured(LiquidContainer& giver) override;
    // Returns the container that last changed the level during the current pour, or null.
    LiquidContainer* GetSourece() const { return m_Source.Get(); }

private:
    const LiquidContainer& Vessel() const override;
    LiquidContainer* ParentContainer() const;

    Ref<LiquidContainer> m_Source;
};

} // namespace game
