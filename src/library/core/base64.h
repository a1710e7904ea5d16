#pragma once

#include "layers.h"

#include <string>
#include <string_view>

namespace library {

// The bytes that a printable text stands for (RFC 4648, with "+", "/" and padding). White space between the characters
// is allowed. Throws a FormatError for anything else.
std::string FromBase64(std::string_view text);

} // namespace library
