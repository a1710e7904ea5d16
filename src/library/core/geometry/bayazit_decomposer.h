#pragma once

#include "engine/maths/vectors.h"
#include "layers.h"

#include <vector>

namespace library::BayazitDecomposer {

// Splits a simple polygon into convex, counter-clockwise polygons. A convex polygon is returned whole, reversed if it
// was clockwise. Throws an InvalidOperationError if the polygon crosses or touches itself and can't be split.
std::vector<std::vector<Vector2>> ConvexPartition(std::vector<Vector2> vertices);

} // namespace library::BayazitDecomposer
