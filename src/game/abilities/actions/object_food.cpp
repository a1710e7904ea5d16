#include "game/abilities/actions/object_food.h"

#include "engine/objects/component_class.h"
#include "engine/records/fields.h"

namespace game {

FIELDS(ObjectFood, Component, m_Color, m_TypeOfFood)

COMPONENTS(ObjectFood)

} // namespace game
