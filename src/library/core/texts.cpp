/*
 * Cuts, tests, converts and hashes UTF-8 text. The functions that cut by length go through UTF-16:
 * they convert the text, take a part of the units and convert back. FromUtf16 drops half a pair at
 * a cut, so a result can be one unit shorter than asked.
 */
#include "library/core/texts.h"

#include "engine/basics/errors.h"
#include "library/core/base64.h"
#include "library/core/utf16.h"

#include <algorithm>

namespace library {

static constexpr std::string_view WhiteSpace = " \t\n\v\f\r";

inline namespace StringExts {

std::string ConvertFromURL(std::string_view str) {
    std::string bytes = FromBase64(str);
    std::u16string units;
    // The low byte comes first: 41 00 gives 0x0041, "A". An odd last byte is ignored.
    for (size_t i = 0; i + 1 < bytes.size(); i += 2)
        units += static_cast<char16_t>(static_cast<uint8_t>(bytes[i]) | static_cast<uint8_t>(bytes[i + 1]) << 8);
    return FromUtf16(units);
}

bool IsNullOrWhitespace(std::string_view str) { return str.find_first_not_of(WhiteSpace) == str.npos; }

std::string SubstringSafe(std::string_view str, int32_t startIndex, int32_t length) {
    if (str.empty()) return {};
    std::u16string units = ToUtf16(str);
    // The empty text has returned already, since clamp needs an upper bound that isn't below 0. A
    // start past the end becomes the last unit: 9 in "abc" gives 2, so the result is "c".
    auto start = static_cast<size_t>(std::clamp<int64_t>(startIndex, 0, static_cast<int64_t>(units.size()) - 1));
    return FromUtf16(std::u16string_view(units).substr(start, length < 0 ? units.npos : static_cast<size_t>(length)));
}

std::string ToSnakeCase(std::string_view input) {
    if (IsNullOrWhitespace(input)) return {};
    auto isUpper = [](char c) { return c >= 'A' && c <= 'Z'; };
    auto endsWord = [](char c) { return (c >= 'a' && c <= 'z') || (c >= '0' && c <= '9'); };
    auto separates = [](char c) { return c == '-' || WhiteSpace.find(c) != WhiteSpace.npos; };
    std::string text;
    for (size_t i = 0; i < input.size(); i++) {
        // The pretended space before the text keeps a leading capital from getting an underscore.
        char c = input[i], last = i ? input[i - 1] : ' ';
        if (separates(c)) {
            // A run of separators gives a single underscore, also at the very start.
            if (!i || !separates(last)) text += '_';
            continue;
        }
        // Only a capital after a lower case letter or digit starts a word, so "myHTTPFile2Go"
        // becomes "my_httpfile2_go".
        if (isUpper(c) && endsWord(last)) text += '_';
        text += isUpper(c) ? static_cast<char>(c - 'A' + 'a') : c;
    }
    return text;
}

std::string TrimStringFromStart(std::string_view input, int32_t maxLength) {
    std::u16string units = ToUtf16(input);
    // A negative length counts as 0 and gives an empty text.
    size_t kept = std::min(units.size(), static_cast<size_t>(std::max(maxLength, 0)));
    return FromUtf16(std::u16string_view(units).substr(units.size() - kept));
}

} // namespace StringExts

std::string Extensions::Truncate(std::string_view value, int32_t maxLength) {
    if (value.empty()) return {};
    if (maxLength < 0) throw OutOfRangeError("a text can't be cut to " + std::to_string(maxLength) + " characters");
    size_t kept = static_cast<size_t>(maxLength);
    // UTF-8 never has fewer bytes than UTF-16 has units, so a text whose bytes fit needs no
    // conversion.
    return value.size() <= kept ? std::string(value) : FromUtf16(std::u16string_view(ToUtf16(value)).substr(0, kept));
}

namespace Exts {
inline namespace StringExts {

bool IsNullOrEmpty(std::string_view s, bool trimSpaces) { return trimSpaces ? IsNullOrWhitespace(s) : s.empty(); }

int32_t DeterministicHashCode(std::string_view s) {
    std::u16string units = ToUtf16(s);
    uint32_t hashes[] = {0x15051505, 0x15051505};
    // Even and odd positions feed separate hashes, and unsigned overflow wraps by definition.
    // Changing a constant or the order would change stored hashes.
    for (size_t i = 0; i < units.size(); i++) hashes[i % 2] = hashes[i % 2] * 33 ^ units[i];
    return static_cast<int32_t>(hashes[0] + hashes[1] * 0x5D588B65);
}

} // namespace StringExts
} // namespace Exts

} // namespace library
