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
    return static_cast<int32_t>(bits ^ (bits >> 32));
}

} // namespace library
