#include "game/map/choose_floor_button.h"

#include "engine/data/fields.h"
#include "engine/objects/operations.h"

namespace game {

void ChooseFloorButton::FloorData::Fields(FieldList& list) { list("floor, side", {floor, side}); }
FIELDS(ChooseFloorButton, AdvancedSceneBehaviour, floorData)
OPERATIONS(ChooseFloorButton, AdvancedSceneBehaviour, OnClick)

} // namespace game
