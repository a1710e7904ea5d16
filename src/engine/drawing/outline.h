#pragma once

#include "engine/drawing/image.h"

namespace engine {

// Draws a line `width` pixels wide just inside the image's silhouette, in a dark shade of each pixel's own colour.
// Alpha is unchanged. Pixels that are less than half opaque, such as a painted shadow, lie outside the silhouette.
void DrawOutline(Image& image, float width);

} // namespace engine
