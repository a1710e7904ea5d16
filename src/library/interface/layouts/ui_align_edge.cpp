/*
 * Shifts an object along the world's x axis by the distance between two edges.
 */
#include "library/interface/layouts/ui_align_edge.h"

#include "engine/interface/layout.h"
#include "engine/objects/scene_object.h"

namespace library {

FIELDS(UIAlignEdge, Component, NonEmpty(target), thisEdge, targetEdge)
OPERATIONS(UIAlignEdge, Component, AlignToTarget)

float UIAlignEdge::GetWorldEdgePosition(const Rectangle& rect, Edge edge) {
    auto [lowerLeft, upperLeft, upperRight, lowerRight] = rect.WorldCorners();
    // Averages the edge's two corners, which differ in x if the rectangle is rotated.
    return (edge == Edge::Left ? lowerLeft.x + upperLeft.x : upperRight.x + lowerRight.x) / 2;
}

void UIAlignEdge::AlignToTarget() {
    Layout::RebuildMarked(); // a new target may still be waiting for its group
    float own = GetWorldEdgePosition(Host().GetOrAdd<Rectangle>(), thisEdge);
    // With its own edge at 3 and the target's at 10, the object moves by +7.
    Host().SetPosition(Host().Position() + Vector3{GetWorldEdgePosition(*target, targetEdge) - own, 0, 0});
}

COMPONENTS(UIAlignEdge)

} // namespace library
