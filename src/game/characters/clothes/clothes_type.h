#pragma once

#include "engine/basics/enum_names.h"

#include <cstdint>

namespace game {

// The slots in which a character wears clothes. Saves contain the numbers.
enum class ClothesType : int32_t { Body, Legs, Shoes, LeftHand, RightHand };
ENUM_NAMES(ClothesType, Body, Legs, Shoes, LeftHand, RightHand)

} // namespace game
