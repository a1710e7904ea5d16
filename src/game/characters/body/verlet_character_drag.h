#pragma once

#include "game/characters/body/character_behaviour_model.h"

namespace game {

// The drag of a character on a rope. The rope doesn't limit it, so it moves as any character does.
class VerletCharacterDragPlacementModel final : public InputCharacterDraggingPlacementModel {};

} // namespace game
