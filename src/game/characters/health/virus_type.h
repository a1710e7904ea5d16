#pragma once

#include "engine/basics/enum_names.h"

#include <cstdint>

namespace game {

// An illness, or a mask of several. Saves contain the numbers.
enum class VirusType : int32_t { None = 0, Orange = 1, Green = 2, Blue = 4 };
ENUM_NAMES(VirusType, None, Orange, Green, Blue)

constexpr VirusType operator|(VirusType a, VirusType b) {
    return static_cast<VirusType>(static_cast<int32_t>(a) | static_cast<int32_t>(b));
}
constexpr VirusType operator&(VirusType a, VirusType b) {
    return static_cast<VirusType>(static_cast<int32_t>(a) & static_cast<int32_t>(b));
}

} // namespace game
