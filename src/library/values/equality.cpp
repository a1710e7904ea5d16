#include "library/values/equality.h"

#include <bit>

namespace library {

// Both zeros are equal, and so are all NaNs: only the exponent's bits count for them.
int32_t HashOf(float value) {
    uint32_t bits = std::bit_cast<uint32_t>(value);
    if (value == 0 || std::isnan(value)) bits &= 0x7F800000;
    return static_cast<int32_t>(bits);
}

int32_t HashOf(double value) {
    uint64_t bits = std::bit_cast<uint64_t>(value);
    if (value == 0 || std::isnan(value)) bits &= 0x7FF0000000000000;
    return FoldHash(bits);
}

int32_t HashOf(std::string_view text) { return FoldHash(std::hash<std::string_view>{}(text)); }

int32_t HashOf(const RefBase& reference) {
    return reference.m_Slot == 0
               ? 0
               : CombineHashes(static_cast<int32_t>(reference.m_Slot), static_cast<int32_t>(reference.m_Generation));
}

int32_t HashOf(Vector2 value) { return CombineHashes(HashOf(value.x), HashOf(value.y)); }
int32_t HashOf(Vector3 value) { return CombineHashes(HashOf(value.XY()), HashOf(value.z)); }
int32_t HashOf(Color value) { return CombineHashes(HashOf(Vector3(value.r, value.g, value.b)), HashOf(value.a)); }

} // namespace library
