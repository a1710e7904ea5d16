/*
 * Converts between UTF-8 and UTF-16. One direction takes characters off the front of the text and
 * splits large ones into surrogate pairs; the other joins the pairs and appends their bytes. Bad
 * input never stops a conversion.
 */
#include "library/core/utf16.h"

namespace library {

namespace {

constexpr char32_t Replacement = 0xFFFD;

bool IsHigh(char16_t unit) { return unit >= 0xD800 && unit < 0xDC00; }
bool IsLow(char16_t unit) { return unit >= 0xDC00 && unit < 0xE000; }

// Removes one character from the front of the string, or one byte that starts no valid character.
char32_t TakeCharacter(std::string_view& text) {
    // Reads 0 past the end. That is no continuation byte, so a sequence cut short is found invalid
    // without reading outside the text.
    auto byte = [&text](size_t i) { return i < text.size() ? static_cast<uint8_t>(text[i]) : uint8_t{0}; };
    uint8_t first = byte(0);
    // Length 0 marks an invalid first byte: a continuation byte, or one that could only start an
    // overlong form or a character above U+10FFFF.
    size_t length = first < 0x80 ? 1 : first < 0xC2 ? 0 : first < 0xE0 ? 2 : first < 0xF0 ? 3 : first < 0xF5 ? 4 : 0;
    char32_t character = length == 1 ? first : first & (0x7Fu >> length);
    for (size_t i = 1; i < length; i++) {
        if ((byte(i) & 0xC0) != 0x80) length = 0;
        character = character << 6 | (byte(i) & 0x3Fu);
    }
    // The least character for each length; a smaller one is an overlong form.
    constexpr char32_t least[] = {0, 0, 0x80, 0x800, 0x10000};
    if (character < least[length] || character > 0x10FFFF || (character >= 0xD800 && character < 0xE000)) length = 0;
    // An invalid sequence loses only its first byte, so the loop in ToUtf16 always advances. A
    // cut-off E2 82 gives two replacement characters.
    text.remove_prefix(std::max<size_t>(length, 1));
    return length ? character : Replacement;
}

// The first byte holds the length and the top bits, and each later one holds six bits: U+20AC
// becomes E2 82 AC.
void Append(std::string& text, char32_t character) {
    auto add = [&text](char32_t bits) { text += static_cast<char>(bits); };
    if (character < 0x80) return add(character);
    if (character < 0x800) {
        add(0xC0 | character >> 6);
    } else if (character < 0x10000) {
        add(0xE0 | character >> 12);
        add(0x80 | (character >> 6 & 0x3F));
    } else {
        add(0xF0 | character >> 18);
        add(0x80 | (character >> 12 & 0x3F));
        add(0x80 | (character >> 6 & 0x3F));
    }
    add(0x80 | (character & 0x3F));
}

} // namespace

std::u16string ToUtf16(std::string_view text) {
    std::u16string units;
    units.reserve(text.size());
    while (!text.empty()) {
        char32_t character = TakeCharacter(text);
        if (character >= 0x10000) {
            // 0xD7C0 is 0xD800 less 0x10000 >> 10, which saves a subtraction: U+1F600 becomes D83D
            // DE00.
            units += static_cast<char16_t>(0xD7C0 + (character >> 10));
            character = 0xDC00 | (character & 0x3FF);
        }
        units += static_cast<char16_t>(character);
    }
    return units;
}

std::string FromUtf16(std::u16string_view units) {
    // Only one unit is dropped at each end; other lone halves become replacement characters below.
    if (!units.empty() && IsLow(units.front())) units.remove_prefix(1);
    if (!units.empty() && IsHigh(units.back())) units.remove_suffix(1);
    std::string text;
    text.reserve(units.size());
    for (size_t i = 0; i < units.size(); i++) {
        if (IsHigh(units[i]) && i + 1 < units.size() && IsLow(units[i + 1])) {
            // Reverses the split in ToUtf16: D83D DE00 gives 0x10000 + 0xF400 + 0x200 = 0x1F600.
            Append(text, 0x10000 + ((units[i] - 0xD800u) << 10) + (units[i + 1] - 0xDC00u));
            i++;
        } else {
            Append(text, IsHigh(units[i]) || IsLow(units[i]) ? Replacement : char32_t{units[i]});
        }
    }
    return text;
}

} // namespace library
