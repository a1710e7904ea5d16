#pragma once

#include "engine/basics/enum_names.h"

#include <cstddef>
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

inline constexpr VirusType AllViruses = VirusType::Orange | VirusType::Green | VirusType::Blue;

// Returns the illness of a character's hub or shield with this index.
constexpr VirusType VirusAt(size_t index) { return static_cast<VirusType>(1 << index); }
// Returns true if the two masks share an illness.
constexpr bool HasAny(VirusType mask, VirusType viruses) { return (mask & viruses) != VirusType::None; }

} // namespace game
