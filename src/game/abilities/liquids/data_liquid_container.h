#pragma once

#include "game/world/objects/interactable_object.h"

#include <vector>

namespace game {

enum class LiquidContainerType : int32_t {
    Mouth,
    FoodSmallContainer,
    FoodBigContainer,
    FoodSourceContainer, // also what a tap counts as
    AnimalMouth,
    MagicalWaterCan,
    BloodContainer,
    PipetteType,
};
ENUM_NAMES(LiquidContainerType, Mouth, FoodSmallContainer, FoodBigContainer, FoodSourceContainer, AnimalMouth,
           MagicalWaterCan, BloodContainer, PipetteType)

// The capacity of a kind of container, and the kinds that it exchanges liquid with.
class DataLiquidContainer : public DataObject {
public:
    float m_MaxValue = 0; // the capacity; 1 takes a second to pour
    LiquidContainerType m_ContainerType = LiquidContainerType::Mouth;
    std::vector<LiquidContainerType> m_CanGiveTo, m_CanTakeFrom;
    bool m_RotateToTarget = false; // tilts while it pours
    bool m_FlipToTarget = false;   // is mirrored to pour to the right: draw the spout on the left

    bool TakesFrom(LiquidContainerType giver) const;
    // Returns true if both sides' lists allow it.
    bool GivesTo(const DataLiquidContainer& receiver) const;
    void Fields(FieldList&) override;
};

class DataLiquidContainerVisual final : public DataLiquidContainer {};

} // namespace game
