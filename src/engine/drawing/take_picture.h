#pragma once

#include "engine/drawing/image.h"

namespace engine {

// Takes a screenshot. Works headless too, but throws if no window is open.
Image TakePicture();

} // namespace engine
