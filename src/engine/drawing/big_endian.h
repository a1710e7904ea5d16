#pragma once

#include "engine/basics/errors.h"

#include <cstdint>
#include <string_view>

namespace engine {

// Reads a number of `count` bytes from a picture file. Throws FormatError if the file ends before them.
inline uint32_t BigEndian(std::string_view bytes, size_t at, size_t count) {
    if (at + count > bytes.size()) throw FormatError("the picture is cut off");
    uint32_t number = 0;
    for (char byte : bytes.substr(at, count)) number = number << 8 | static_cast<uint8_t>(byte);
    return number;
}

} // namespace engine
