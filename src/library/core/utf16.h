#pragma once

#include "layers.h"

#include <string>
#include <string_view>

namespace library {

// Strings are UTF-8, but their lengths, positions and hashes count UTF-16 code units, because stored hashes and limits
// do. Invalid input becomes the replacement character U+FFFD.
std::u16string ToUtf16(std::string_view text);
// Drops half a surrogate pair at either end, as left by cutting a string.
std::string FromUtf16(std::u16string_view units);

} // namespace library
