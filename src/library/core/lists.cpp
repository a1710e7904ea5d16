#include "library/core/lists.h"

#include "engine/basics/errors.h"

namespace library {

void ThrowOutOfRange(int64_t index, size_t size) {
    throw OutOfRangeError("index " + std::to_string(index) + " of a list of " + std::to_string(size));
}

Random& ListExtensions::ListRandom() {
    static Random random = Random::Independent();
    return random;
}

} // namespace library
