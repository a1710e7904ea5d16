#include "library/core/base64.h"

#include "engine/basics/errors.h"

namespace library {

static constexpr std::string_view Digits = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";

std::string ToBase64(std::string_view bytes) {
    std::string text;
    for (size_t i = 0; i < bytes.size(); i += 3) {
        std::string_view group = bytes.substr(i, 3);
        uint32_t bits = 0;
        for (size_t k = 0; k < 3; k++) bits = bits << 8 | (k < group.size() ? static_cast<uint8_t>(group[k]) : 0);
        for (size_t k = 0; k < 4; k++) text += k <= group.size() ? Digits[bits >> (18 - 6 * k) & 63] : '=';
    }
    return text;
}

std::string FromBase64(std::string_view text) {
    std::string bytes;
    uint32_t bits = 0;
    size_t count = 0, padding = 0;
    for (char c : text) {
        if (c == ' ' || c == '\t' || c == '\r' || c == '\n') continue;
        size_t digit = c == '=' ? 0 : Digits.find(c);
        if (digit == Digits.npos || (c != '=' && padding)) throw FormatError("the text isn't base64");
        padding += c == '=';
        bits = bits << 6 | static_cast<uint32_t>(digit);
        if (++count % 4) continue;
        for (int shift = 16; shift >= 0; shift -= 8) bytes += static_cast<char>(bits >> shift);
    }
    if (count % 4 || padding > 2) throw FormatError("the text isn't base64, or its end is missing");
    for (; padding > 0; padding--) bytes.pop_back();
    return bytes;
}

} // namespace library
