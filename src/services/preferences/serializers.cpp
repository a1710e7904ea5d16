/*
 * Converts preference values to and from their stored forms and holds the text parsing behind
 * that. The number parsers build on each other: ParseEnum first tries ParseInt, which narrows the
 * result of ParseLong, and DateTimeSerializer limits ParseLong to valid ticks. Text that doesn't
 * parse in full gives none. Sets are stored through the array serializer and so share its form.
 */
#include "services/preferences/serializers.h"

#include <algorithm>
#include <charconv>
#include <utility>

namespace services {

namespace {

constexpr uint32_t TopBit = 0x80000000;
constexpr int64_t LastTick = 3'155'378'975'999'999'999; // the end of the year 9999

std::string_view Trimmed(std::string_view text) {
    constexpr std::string_view space = " \t\n\v\f\r";
    size_t first = text.find_first_not_of(space);
    // The second search can't fail, since a character other than space was found. For " 42 " the
    // first is at 1 and the last at 2, so the length is 2.
    return first == text.npos ? "" : text.substr(first, text.find_last_not_of(space) - first + 1);
}

} // namespace

std::vector<std::string> StoredText::Split(std::string_view text, std::string_view separator) {
    std::vector<std::string> pieces;
    // Each round cuts one piece and its separator off the front; the remainder is added after the
    // loop, so an empty text gives one empty piece. The separator must not be empty, or the text
    // would never get shorter.
    for (size_t at; (at = text.find(separator)) != text.npos; text.remove_prefix(at + separator.size()))
        pieces.emplace_back(text.substr(0, at));
    pieces.emplace_back(text);
    return pieces;
}

Option<int64_t> StoredText::ParseLong(std::string_view text) {
    text = Trimmed(text);
    // std::from_chars takes a minus but no plus, so a plus is removed first. "+-5" keeps its plus
    // and is rejected; otherwise it would read as -5.
    if (text.starts_with('+') && !text.starts_with("+-")) text.remove_prefix(1);
    int64_t number = 0;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    // The end check rejects trailing characters, as in "12abc". Empty text and numbers beyond 64
    // bits set the error.
    return error == std::errc() && end == text.data() + text.size() ? Some::a(number) : None::_;
}

Option<int32_t> StoredText::ParseInt(std::string_view text) {
    Option<int64_t> number = ParseLong(text);
    return number && std::in_range<int32_t>(*number) ? Some::a(static_cast<int32_t>(*number)) : None::_;
}

Option<int64_t> StoredText::ParseEnum(std::string_view text, std::span<const EnumName> names) {
    if (Option<int32_t> number = ParseInt(text)) return Some::a(int64_t{*number});
    int64_t value = 0;
    // With members A = 1 and B = 4, "A, B" gives 5. One unknown name makes the whole text
    // unreadable.
    for (const std::string& piece : Split(text, ",")) {
        auto member = std::ranges::find(names, Trimmed(piece), &EnumName::name);
        if (member == names.end()) return None::_;
        value |= member->value;
    }
    return Some::a(value);
}

// Flipping the bit twice restores the value, so Read and Write do the same: 5 is stored as
// -2147483643 and reads back as 5.
Option<uint32_t> UIntSerializer::Read(const int32_t& value) const {
    return Some::a(static_cast<uint32_t>(value) ^ TopBit);
}
int32_t UIntSerializer::Write(const uint32_t& value) const { return static_cast<int32_t>(value ^ TopBit); }

Option<bool> BoolSerializer::Read(const int32_t& value) const {
    return value == 0 || value == 1 ? Some::a(value == 1) : None::_;
}

Option<DateTime> DateTimeSerializer::Read(const std::string& value) const {
    Option<int64_t> ticks = StoredText::ParseLong(value);
    return ticks && *ticks >= 0 && *ticks <= LastTick ? Some::a(DateTime{*ticks}) : None::_;
}

StringArraySerializer::StringArraySerializer()
    : ArrayStringSerializer(IdentitySerializer<std::string>::instance()) {}

SerializerPtr<std::vector<std::string>, std::string> StringArraySerializer::instance() {
    static const auto shared = std::make_shared<StringArraySerializer>();
    return shared;
}

Option<std::set<std::string>> StringSetSerializer::Read(const std::string& value) const {
    // The array serializer's Read always returns a value, so none needn't be handled here.
    std::vector<std::string> items = *StringArraySerializer::instance()->Read(value);
    return Some::a(std::set<std::string>(items.begin(), items.end()));
}

std::string StringSetSerializer::Write(const std::set<std::string>& value) const {
    // A set iterates in sorted order, so equal sets produce the same stored text.
    return StringArraySerializer::instance()->Write({value.begin(), value.end()});
}

} // namespace services
