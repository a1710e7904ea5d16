#pragma once

#include "layers.h"

#include <string>
#include <string_view>

// Positions and lengths count 16-bit units (see "library/core/utf16.h").
namespace library {

inline namespace StringExts {

// Base64 of UTF-16 text, low bytes first. Throws a FormatError when it isn't base64.
std::string ConvertFromURL(std::string_view str);
bool IsNullOrWhitespace(std::string_view str);
// A start outside the text moves to its nearest end; a length below 0 or too large takes all the rest.
std::string SubstringSafe(std::string_view str, int32_t startIndex, int32_t length = -1);
// "My big-File" is my_big_file. Only the letters a to z change their case.
std::string ToSnakeCase(std::string_view input);
// The end of the text, at most so long.
std::string TrimStringFromStart(std::string_view input, int32_t maxLength);

} // namespace StringExts

inline namespace Extensions {

// The beginning of the text, at most so long. Throws for a length below 0.
std::string Truncate(std::string_view value, int32_t maxLength);

} // namespace Extensions

namespace Exts {
inline namespace StringExts {

bool IsNullOrEmpty(std::string_view s, bool trimSpaces = true);
inline bool EqualsFast(std::string_view s, std::string_view other) { return s == other; }
// The same on every run and platform; stored data relies on it.
int32_t DeterministicHashCode(std::string_view s);

} // namespace StringExts
} // namespace Exts

} // namespace library
