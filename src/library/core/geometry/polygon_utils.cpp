/*
 * Tests polygons for overlap by projecting them onto axes, and for containment by counting edge
 * crossings and measuring distances to edges. ProjectPolygon serves both the overlap test and the
 * bounding boxes, which are projections onto x and y. The boxes act as a cheap first check before
 * the costlier tests.
 */
#include "library/core/geometry/polygon_utils.h"

#include "engine/basics/errors.h"
#include "library/core/geometry/segments.h"

namespace library::PolygonUtils {

bool DoPolygonsOverlap(Polygon poly1, Polygon poly2) {
    // Two convex polygons that are apart can be separated along an edge of one of them, but it may
    // be either, so both must supply edges.
    return !IsSeparated(poly1, poly2, poly1) && !IsSeparated(poly1, poly2, poly2);
}

bool DoPolygonsOverlapOptimized(Polygon poly1, Polygon poly2) {
    return BoundingBoxesOverlap(poly1, poly2) && DoPolygonsOverlap(poly1, poly2);
}

bool IsSeparated(Polygon poly1, Polygon poly2, Polygon testPoly) {
    return AnyEdge(testPoly, [&](Vector2 from, Vector2 to) {
        Vector2 axis = GetPerpendicular(to - from).Normalized();
        MinMax a = ProjectPolygon(poly1, axis), b = ProjectPolygon(poly2, axis);
        // Ranges 0 to 2 and 3 to 5 leave a gap; 0 to 2 and 2 to 5 don't.
        return a.max < b.min || b.max < a.min;
    });
}

MinMax ProjectPolygon(Polygon polygon, Vector2 axis) {
    // Starts from a real point, as starting from 0 would stretch the range to the origin.
    float first = Dot(polygon[0], axis);
    MinMax range{first, first};
    for (Vector2 point : polygon.subspan(1)) {
        float at = Dot(point, axis);
        range = {std::min(range.min, at), std::max(range.max, at)};
    }
    return range;
}

Box GetBoundingBox(Polygon polygon) {
    MinMax x = ProjectPolygon(polygon, {1, 0}), y = ProjectPolygon(polygon, {0, 1});
    return {{x.min, y.min}, {x.max, y.max}};
}

bool BoundingBoxesOverlap(Polygon poly1, Polygon poly2) {
    Box a = GetBoundingBox(poly1), b = GetBoundingBox(poly2);
    return a.max.x >= b.min.x && b.max.x >= a.min.x && a.max.y >= b.min.y && b.max.y >= a.min.y;
}

bool BoundingBoxContains(Polygon outerPoly, Polygon innerPoly, float margin) {
    Box outer = GetBoundingBox(outerPoly), inner = GetBoundingBox(innerPoly);
    return inner.min.x >= outer.min.x + margin && inner.max.x <= outer.max.x - margin &&
           inner.min.y >= outer.min.y + margin && inner.max.y <= outer.max.y - margin;
}

bool IsPolygonContainedWithin(Polygon outerPoly, Polygon innerPoly, float margin) {
    if (outerPoly.size() != 4 || innerPoly.size() != 4) throw ArgumentError("Both polygons must have exactly 4 points");
    // Tests only the corners: a convex outer polygon that holds them also holds the edges between
    // them.
    return BoundingBoxContains(outerPoly, innerPoly, margin) && std::ranges::all_of(innerPoly, [&](Vector2 point) {
               return IsPointInsidePolygonWithMargin(point, outerPoly, margin);
           });
}

bool IsPointInsidePolygonWithMargin(Vector2 point, Polygon polygon, float margin) {
    auto isNear = [&](Vector2 from, Vector2 to) { return DistancePointToLineSegment(point, from, to) < margin; };
    // No distance is below 0, so a margin of 0 can skip the edges.
    return (margin == 0 || !AnyEdge(polygon, isNear)) && IsPointInsidePolygon(point, polygon);
}

bool IsPointInsidePolygon(Vector2 point, Polygon polygon) {
    bool inside = false;
    for (size_t i = 0; i < polygon.size(); i++) {
        Vector2 a = polygon[i], b = polygon[i ? i - 1 : polygon.size() - 1];
        // Counts the edges that a ray to the right crosses; an odd number means inside. An edge
        // includes its lower end but not its upper one, so a ray through a corner that joins two
        // rising edges counts once, and a horizontal edge is skipped before it could divide by 0.
        if ((point.y < b.y) != (point.y < a.y) && point.x < a.x + (point.y - a.y) * (b.x - a.x) / (b.y - a.y))
            inside = !inside;
    }
    return inside;
}

float DistancePointToLineSegment(Vector2 point, Vector2 lineStart, Vector2 lineEnd) {
    // The point comes first here but last in Segments.
    return Segments::PointDistanceToSegment(lineStart, lineEnd, point).Distance;
}

} // namespace library::PolygonUtils
