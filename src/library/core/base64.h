#pragma once

#include "layers.h"

#include <string>
#include <string_view>

namespace library {

// Encodes bytes as base64 (RFC 4648, with "+", "/" and padding).
std::string ToBase64(std::string_view bytes);
// Decodes base64, skipping white space. Throws a FormatError for other invalid input.
std::string FromBase64(std::string_view text);

} // namespace library
