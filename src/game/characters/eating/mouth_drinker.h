#pragma once

#include "game/abilities/liquids/unlimited_liquid_containers.h"

namespace game {

class CharacterBase;
class DynamicObject;

// A mouth that takes any amount of liquid, and shows the drinking expression while it is poured into.
class MouthDrinker : public LiquidUnlimitedTakerContainer {
public:
    void FirstFrameStep() override;
    StatePtr GetState() override { return nullptr; }
    void StartToBePoured(LiquidContainer& master) override;
    void EndToBePoured(LiquidContainer& master) override;
    bool IsBusy() const override;
    LiquidContainer* GetClosestTarget() override { return nullptr; } // a mouth never pours
    void Fields(FieldList&) override;

private:
    Ref<DynamicObject> m_DynamicObject; // the character, for analytics
    Ref<CharacterBase> m_CharacterParent;
};

} // namespace game
