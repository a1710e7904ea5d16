/*
 * Logs the error for a stored preference that can't be read, with its key, stored text, default
 * and both types; StoredValue itself does the falling back.
 */
#include "services/preferences/stored_value.h"

#include "library/core/log.h"

namespace services {

void LogUnreadablePreference(const std::string& key, const std::string& stored, const std::string& defaultValue,
                             const std::type_info& source, const std::type_info& store) {
    Log::Error("Error parsing: key=" + key + ", result=" + stored + ". Falling back to default value=" + defaultValue +
               ". SourceT=" + ReadableName(source) + ", StoreT=" + ReadableName(store));
}

} // namespace services
