#include "game/actions/object_food.h"

#include "engine/data/fields.h"

namespace game {

FIELDS(ObjectFood, Component, m_Color, m_TypeOfFood)

} // namespace game
