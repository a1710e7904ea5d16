#pragma once

#include "engine/maths/vectors.h"
#include "layers.h"

#include <vector>

namespace library::BayazitDecomposer {

// Splits a simple polygon into convex ones that wind counter-clockwise. A convex one comes back as it is, though turned
// round when it was clockwise. Throws an InvalidOperationError for one that crosses or touches itself and can't be
// split.
std::vector<std::vector<Vector2>> ConvexPartition(std::vector<Vector2> vertices);

} // namespace library::BayazitDecomposer
