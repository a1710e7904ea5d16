#pragma once

#include "engine/drawing/image.h"

namespace engine {

// What the child sees now. Works without a screen too, as long as a window was opened; an error otherwise.
Image TakePicture();

} // namespace engine
