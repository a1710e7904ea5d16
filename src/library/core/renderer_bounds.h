#pragma once

#include "engine/basics/ref.h"
#include "engine/maths/shapes.h"
#include "library/values/option.h"

#include <vector>

namespace engine {
class Renderer;
}

namespace library {

inline namespace EnumerableExts {

// Returns a renderer's world bounds. Empty if it is disabled or draws nothing, and for particles and lines, which
// extend beyond their object.
Option<Bounds> GetBoundsAdvanced(const Renderer& r);
// Returns the smallest box that contains the bounds of all renderers.
Option<Bounds> CombinedBounds(const std::vector<Renderer*>& renderers);

} // namespace EnumerableExts
} // namespace library
