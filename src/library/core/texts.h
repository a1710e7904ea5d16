#pragma once

#include "layers.h"

#include <string>
#include <string_view>

// Positions and lengths count UTF-16 code units (see "library/core/utf16.h").
namespace library {

inline namespace StringExts {

// Decodes base64 that holds little-endian UTF-16. Throws a FormatError for invalid base64.
std::string ConvertFromURL(std::string_view str);
// Only ASCII characters count as white space, here and below.
bool IsNullOrWhitespace(std::string_view str);
// Clamps the start to the string. A negative or too large length takes the rest of the string.
std::string SubstringSafe(std::string_view str, int32_t startIndex, int32_t length = -1);
// Converts "My big-File" to "my_big_file". Only ASCII letters change case.
std::string ToSnakeCase(std::string_view input);
// Returns the last `maxLength` units at most.
std::string TrimStringFromStart(std::string_view input, int32_t maxLength);

} // namespace StringExts

inline namespace Extensions {

// Returns the first `maxLength` units at most. Throws for a negative length.
std::string Truncate(std::string_view value, int32_t maxLength);

} // namespace Extensions

namespace Exts {
inline namespace StringExts {

bool IsNullOrEmpty(std::string_view s, bool trimSpaces = true);
inline bool EqualsFast(std::string_view s, std::string_view other) { return s == other; }
// Returns the same hash on every run and platform; stored data relies on it.
int32_t DeterministicHashCode(std::string_view s);

} // namespace StringExts
} // namespace Exts

} // namespace library
