#pragma once

#include "engine/maths/shapes.h"
#include "layers.h"

#include <string>

namespace library {

inline namespace ColorExtention {

inline Color WithAlpha(Color c, float a) { return c.WithAlpha(a); }
inline Color WithRed(Color c, float r) { return {r, c.g, c.b, c.a}; }
inline Color WithGreen(Color c, float g) { return {c.r, g, c.b, c.a}; }
inline Color WithBlue(Color c, float b) { return {c.r, c.g, b, c.a}; }
// Returns the colour's string form inside rich-text tags of that colour.
std::string ToStringWithHtmlTagsColoring(Color color);

} // namespace ColorExtention

inline namespace BoundsExts {

// Returns the smallest box that contains both.
inline Bounds Encapsulated(const Bounds& b1, const Bounds& b2) { return b1.Joined(b2); }

} // namespace BoundsExts

} // namespace library
