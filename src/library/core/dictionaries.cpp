#include "library/core/dictionaries.h"

namespace library {

void LogDuplicateKey(const std::string& key, const std::string& present, const std::string& ignored,
                     Ref<const Object> context) {
    Log::Error("Duplicate key `" + key + "` in ToDictionarySafe, already: `" + present + "` new: `" + ignored +
                   "`. Ignoring.",
               context);
}

} // namespace library
