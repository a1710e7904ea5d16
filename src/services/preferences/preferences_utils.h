#pragma once

#include "layers.h"

#include <string_view>

namespace services::PreferencesUtils {

// Returns true only for a stored 1.
bool GetBool(std::string_view key, bool defaultValue);
// Doesn't flush the store.
void SetBool(std::string_view key, bool value);

// Returns whether the game or a service stores something under this key. Keys that come from outside must not be one.
bool IsReservedKey(std::string_view key);

} // namespace services::PreferencesUtils
