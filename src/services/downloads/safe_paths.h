#pragma once

#include "layers.h"

#include <string>
#include <string_view>

// Keeps names that come from a server inside the folders meant for them.
namespace services {

// Returns a name for one file or folder. Percent-encodes separators, control characters and the names "." and "..", and
// leaves all else as it is, so that files stored earlier are still found.
std::string SafeFileName(std::string_view name);

// Returns whether a path, which may name sub-folders, stays below the folder that it is appended to.
bool IsSafeRelativePath(std::string_view path);

} // namespace services
