#pragma once

#include "engine/drawing/image.h"

#include <string>

namespace engine {

// Decodes a picture that came from outside the game's content. Throws, before any pixel is allocated, unless it is a
// PNG or JPEG of at most `maxSide` pixels a side.
Image DecodeUntrustedImage(const std::string& bytes, int maxSide = 4096);

} // namespace engine
