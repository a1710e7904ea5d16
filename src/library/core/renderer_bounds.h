#pragma once

#include "engine/maths/shapes.h"
#include "engine/objects/ref.h"
#include "library/values/option.h"

#include <vector>

namespace engine {
class Renderer;
}

namespace library {

inline namespace EnumerableExts {

// The box that a renderer fills in the world. None when it is disabled or shows nothing, and for particles and lines,
// which reach beyond the thing that they belong to.
Option<Bounds> GetBoundsAdvanced(const Renderer& r);
// The smallest box around those of all.
Option<Bounds> CombinedBounds(const std::vector<Renderer*>& renderers);

} // namespace EnumerableExts
} // namespace library
