/*
 * Reads a picture's size and pivot from its header or root tag. Read recognises the format and
 * hands over to ReadPng or ReadSvg. These rely on its checks: that the PNG's size fields are
 * within the bytes, and that there is an svg tag to find.
 */
#include "engine/drawing/picture_head.h"

#include "engine/basics/errors.h"
#include "engine/drawing/big_endian.h"

#include <array>
#include <charconv>
#include <string>

namespace engine {

namespace {

// Returns the value of an attribute of the root element, or "".
std::string_view Attribute(std::string_view root, const std::string& name) {
    // The leading space keeps "width" from matching inside "stroke-width".
    size_t at = root.find(" " + name + "=\"");
    if (at == std::string_view::npos) return {};
    at += name.size() + 3;
    return root.substr(at, root.find('"', at) - at);
}

// Parses up to N numbers separated by spaces or commas, ignoring units. Missing ones are 0.
template <size_t N>
std::array<float, N> Numbers(std::string_view text) {
    std::array<float, N> numbers{};
    for (float& number : numbers) {
        // Skips separators and units: in "640px 480", "px " is passed over before 480. If no
        // number is left, the text becomes empty, from_chars fails and the remaining numbers stay
        // 0.
        text.remove_prefix(std::min(text.find_first_of("+-.0123456789"), text.size()));
        auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
        if (error != std::errc()) break;
        text.remove_prefix(static_cast<size_t>(end - text.data()));
    }
    return numbers;
}

PictureHead ReadSvg(std::string_view bytes) {
    std::string_view root = bytes.substr(bytes.find("<svg"));
    root = root.substr(0, root.find('>'));
    auto [left, top, viewWidth, viewHeight] = Numbers<4>(Attribute(root, "viewBox"));
    float width = Numbers<1>(Attribute(root, "width"))[0], height = Numbers<1>(Attribute(root, "height"))[0];
    if (width <= 0) width = viewWidth;
    if (height <= 0) height = viewHeight;
    // Written as a negation so that NaN is refused too. The upper limit keeps the casts to int in
    // range.
    if (!(width > 0 && height > 0 && width < 1e4f && height < 1e4f)) throw FormatError("an SVG without a size");

    PictureHead head{static_cast<int>(std::ceil(width)), static_cast<int>(std::ceil(height)), {0.5f, 0.5f}, true};
    // An SVG's y runs down, the pivot's up. The viewBox "-20 -150 100 200" gives 20 / 100 = 0.2
    // and 1 - 150 / 200 = 0.25.
    if (left != 0 && top != 0) head.pivot = {-left / viewWidth, 1 + top / viewHeight};
    return head;
}

PictureHead ReadPng(std::string_view bytes) {
    // A PNG has its width at byte 16 and its height at byte 20. A value above 2147483647 turns
    // negative in the cast and is refused below.
    PictureHead head{static_cast<int>(BigEndian(bytes, 16, 4)), static_cast<int>(BigEndian(bytes, 20, 4))};
    if (head.width <= 0 || head.height <= 0) throw FormatError("a PNG without a size");
    return head;
}

} // namespace

PictureHead PictureHead::Read(std::string_view bytes) {
    if (bytes.starts_with("\x89PNG") && bytes.size() > 24) return ReadPng(bytes);
    if (bytes.substr(0, 4096).find("<svg") != std::string_view::npos) return ReadSvg(bytes);
    throw FormatError("neither a PNG nor an SVG");
}

} // namespace engine
