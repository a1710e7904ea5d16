#include "game/screens/map/choose_floor_button.h"

#include "engine/objects/component_class.h"
#include "engine/objects/operations.h"
#include "engine/records/fields.h"

namespace game {

FIELDS(ChooseFloorButton::FloorData, NoBase, floor, side)
FIELDS(ChooseFloorButton, AdvancedSceneBehaviour, floorData)
OPERATIONS(ChooseFloorButton, AdvancedSceneBehaviour, OnClick)

COMPONENTS(ChooseFloorButton)

} // namespace game
