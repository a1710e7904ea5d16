#include "engine/drawing/untrusted_image.h"

#include "engine/basics/errors.h"
#include "engine/drawing/big_endian.h"

#include <string_view>

namespace engine {

namespace {

struct Size {
    uint32_t width = 0, height = 0;
};

// A JPEG is a sequence of segments: 0xFF, a marker and a length. The first frame header holds the size.
Size JpegSize(std::string_view bytes) {
    for (size_t at = 2; BigEndian(bytes, at, 1) == 0xFF;) {
        uint32_t marker = BigEndian(bytes, at + 1, 1);
        bool isFrameHeader = marker >= 0xC0 && marker <= 0xCF && marker != 0xC4 && marker != 0xC8 && marker != 0xCC;
        if (isFrameHeader) return {BigEndian(bytes, at + 7, 2), BigEndian(bytes, at + 5, 2)};
        // These have no length. Skipping by one would let a decoder find a frame header that we didn't see.
        if (marker < 0xC0 || (marker >= 0xD0 && marker <= 0xDA)) break;
        at += marker == 0xFF ? 1 : 2 + BigEndian(bytes, at + 2, 2); // 0xFF is padding
    }
    throw FormatError("the picture has no size");
}

Size SizeOf(std::string_view bytes) {
    using namespace std::string_view_literals;
    if (bytes.starts_with("\x89PNG\r\n\x1A\n\0\0\0\rIHDR"sv)) return {BigEndian(bytes, 16, 4), BigEndian(bytes, 20, 4)};
    // The decoder treats any data with this tag before the first zero byte as an SVG.
    bool looksLikeSvg = bytes.substr(0, bytes.find('\0')).find("<svg") != bytes.npos;
    if (bytes.starts_with("\xFF\xD8") && !looksLikeSvg) return JpegSize(bytes);
    throw FormatError("the picture is neither a PNG nor a JPEG");
}

} // namespace

Image DecodeUntrustedImage(const std::string& bytes, int maxSide) {
    Size size = SizeOf(bytes);
    if (std::max(size.width, size.height) > static_cast<uint32_t>(maxSide))
        throw FormatError("the picture is larger than " + std::to_string(maxSide) + " pixels a side");
    return Image::FromBytes(bytes);
}

} // namespace engine
