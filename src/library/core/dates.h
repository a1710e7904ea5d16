#pragma once

#include "layers.h"

#include <cstdint>

namespace library {

namespace EpochTime {

// Whole seconds since 1970, UTC. Saves store it in 32 bits, which wrap around in January 2038.
int32_t GetTime();

} // namespace EpochTime

namespace Misc {

// Today's local date: 20240131 for 31 January 2024.
int32_t GetTimeInt();

} // namespace Misc

} // namespace library
