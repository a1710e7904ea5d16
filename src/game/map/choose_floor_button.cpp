#include "game/map/choose_floor_button.h"

#include "engine/data/fields.h"
#include "engine/objects/operations.h"

namespace game {

FIELDS(ChooseFloorButton::FloorData, NoBase, floor, side)
FIELDS(ChooseFloorButton, AdvancedSceneBehaviour, floorData)
OPERATIONS(ChooseFloorButton, AdvancedSceneBehaviour, OnClick)

} // namespace game
