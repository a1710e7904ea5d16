#pragma once

#include "layers.h"

#include <string>
#include <string_view>

namespace library {

// Texts are UTF-8, but lengths, positions and hashes of texts count 16-bit units: stored hashes and limits were made
// so. What isn't valid becomes the replacement character U+FFFD.
std::u16string ToUtf16(std::string_view text);
// Half a character at either end, left over from cutting, is dropped.
std::string FromUtf16(std::u16string_view units);

} // namespace library
