#pragma once

#include "engine/basics/enum_names.h"

namespace game {

// The end of a floor at which a visit from the map begins.
enum class FloorSide : int32_t { None, Left, Right };
ENUM_NAMES(FloorSide, None, Left, Right)

} // namespace game
