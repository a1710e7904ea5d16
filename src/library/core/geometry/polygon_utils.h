#pragma once

#include "engine/maths/vectors.h"
#include "layers.h"

#include <span>

// Overlap and containment tests. A polygon is its points in order, at least one, the last joined to the first.
namespace library::PolygonUtils {

using Polygon = std::span<const Vector2>;

struct MinMax {
    float min, max;
};
struct Box {
    Vector2 min, max;
};

// Calls `test` with the two ends of each edge, until it returns true.
template <class F>
bool AnyEdge(Polygon polygon, F&& test) {
    for (size_t i = 0; i < polygon.size(); i++)
        if (test(polygon[i], polygon[(i + 1) % polygon.size()])) return true;
    return false;
}

// Works for convex polygons only. Touching counts as overlapping.
bool DoPolygonsOverlap(Polygon poly1, Polygon poly2);
// Returns the same result, faster for polygons that are far apart.
bool DoPolygonsOverlapOptimized(Polygon poly1, Polygon poly2);
// Returns whether a line along some edge of `testPoly` separates the two polygons.
bool IsSeparated(Polygon poly1, Polygon poly2, Polygon testPoly);
MinMax ProjectPolygon(Polygon polygon, Vector2 axis);
inline Vector2 GetPerpendicular(Vector2 vector) { return {-vector.y, vector.x}; }

Box GetBoundingBox(Polygon polygon);
bool BoundingBoxesOverlap(Polygon poly1, Polygon poly2);
bool BoundingBoxContains(Polygon outerPoly, Polygon innerPoly, float margin);

// Requires four points in each polygon, else throws an ArgumentError. The inner polygon must stay `margin` away from
// the outer one's edges.
bool IsPolygonContainedWithin(Polygon outerPoly, Polygon innerPoly, float margin);
bool IsPointInsidePolygonWithMargin(Vector2 point, Polygon polygon, float margin);
bool IsPointInsidePolygon(Vector2 point, Polygon polygon);
float DistancePointToLineSegment(Vector2 point, Vector2 lineStart, Vector2 lineEnd);

} // namespace library::PolygonUtils
