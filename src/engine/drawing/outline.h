#pragma once

#include "engine/drawing/image.h"

namespace engine {

// The round end with which a limb lies on the previous limb. Pixels, from the image's upper left corner.
struct OutlineJoint {
    Vector2 center;
    float radius = 0;
};

// Draws a line `width` pixels wide just inside the image's silhouette, in a dark shade of each pixel's own colour.
// Pixels that are less than half opaque, such as a painted shadow, lie outside the silhouette. Within `joint` the line
// is cut out instead, so that the previous limb shows there and both have one outline at any angle.
void DrawOutline(Image& image, float width, const OutlineJoint& joint);

} // namespace engine
