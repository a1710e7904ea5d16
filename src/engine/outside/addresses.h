#pragma once

#include <string>
#include <string_view>

namespace engine {

// Opens an http, https or mailto address in the system's browser or mail program. Logs and refuses any other, and then
// returns false. A run by script or without a window opens nothing and appends to `links.log` in the data folder.
bool OpenAddress(const std::string& address);

// Returns true for an http or https address.
bool IsWebAddress(std::string_view address);

} // namespace engine
