#include "game/abilities/liquids/data_liquid_container.h"

#include "engine/records/data_class.h"

#include <algorithm>

namespace game {

FIELDS(DataLiquidContainer, DataObject, m_MaxValue, m_ContainerType, m_CanGiveTo, m_CanTakeFrom, m_RotateToTarget,
       m_FlipToTarget)

bool DataLiquidContainer::TakesFrom(LiquidContainerType giver) const {
    return std::ranges::count(m_CanTakeFrom, giver) > 0;
}

bool DataLiquidContainer::GivesTo(const DataLiquidContainer& receiver) const {
    return std::ranges::count(m_CanGiveTo, receiver.m_ContainerType) > 0 && receiver.TakesFrom(m_ContainerType);
}

RECORDS(DataLiquidContainer, DataLiquidContainerVisual)

} // namespace game
