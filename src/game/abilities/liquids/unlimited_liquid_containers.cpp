#include "game/abilities/liquids/unlimited_liquid_containers.h"

#include "engine/objects/component_class.h"

namespace game {

namespace {

constexpr float LevelsToRecolor = 1000; // an inflow of this much at once replaces the colour

} // namespace

int LiquidUnlimitedTakerContainer::ChangeLiquidLevel(int delta, LiquidContainer*, Color color, bool) {
    if (delta > 0 && HasColor(color))
        m_LiquidColor = Lerp(m_LiquidColor, color, Clamp01(static_cast<float>(delta) / LevelsToRecolor));
    return delta;
}

COMPONENTS(LiquidUnlimitedTakerContainer, LiquidUnlimitedGiveContainer)

} // namespace game
