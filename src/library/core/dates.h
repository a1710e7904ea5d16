#pragma once

#include "layers.h"

#include <cstdint>

namespace library {

namespace EpochTime {

// Returns whole seconds since 1970, UTC. Saves store them in 32 bits, which wrap around in January 2038.
int32_t GetTime();

} // namespace EpochTime

namespace Misc {

// Returns today's local date: 20240131 for 31 January 2024.
int32_t GetTimeInt();

} // namespace Misc

} // namespace library
