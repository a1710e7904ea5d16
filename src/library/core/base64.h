#pragma once

#include "layers.h"

#include <string>
#include <string_view>

namespace library {

// Bytes as printable text (RFC 4648, with "+", "/" and padding).
std::string ToBase64(std::string_view bytes);
// White space between the characters is allowed. Throws a FormatError for anything else.
std::string FromBase64(std::string_view text);

} // namespace library
