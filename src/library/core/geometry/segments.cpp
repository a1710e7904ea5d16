/*
 * Measures distances and tests intersections in the plane with dot and cross products. The
 * distance functions project the point onto the segment's line, then fall back to an end if it
 * lies beyond. The triangle test checks the point against each edge with PointInTriangleSign.
 */
#include "library/core/geometry/segments.h"

namespace library::Segments {

PointSegmentDistanceResult PointDistanceToSegmentSqr(Vector2 a, Vector2 b, Vector2 p) {
    Vector2 way = b - a;
    float length2 = way.SquaredLength();
    // A segment of zero length takes t = 0 and so counts as the point `a`.
    float t = length2 == 0 ? 0 : Dot(way, p - a) / length2;
    // For a = (0, 0), b = (4, 0) and p = (6, 3), t is 1.5, so `b` is closest and the squared
    // distance is 13.
    Vector2 closest = t < 0 ? a : t > 1 ? b : a + way * t;
    return {closest, (p - closest).SquaredLength(), t};
}

PointSegmentDistanceResult PointDistanceToSegment(Vector2 a, Vector2 b, Vector2 p) {
    auto result = PointDistanceToSegmentSqr(a, b, p);
    result.Distance = std::sqrt(result.Distance);
    return result;
}

LineSegmentsIntersectionResult SegmentToSegmentIntersection(Vector2 line1Start, Vector2 line1End, Vector2 line2Start,
                                                            Vector2 line2End) {
    auto cross = [](Vector2 a, Vector2 b) { return a.x * b.y - a.y * b.x; };
    Vector2 way1 = line1End - line1Start, way2 = line2End - line2Start, between = line1Start - line2Start;
    float parallel = cross(way1, way2);
    if (parallel == 0) return {};
    // Solves for the fraction along each segment where the lines meet. (0, 0) to (2, 2) and (0, 2)
    // to (2, 0) give 0.5 for both, so they meet at (1, 1).
    float along1 = cross(way2, between) / parallel, along2 = cross(way1, between) / parallel;
    bool meet = along1 >= 0 && along1 <= 1 && along2 >= 0 && along2 <= 1;
    return meet ? LineSegmentsIntersectionResult{line1Start + way1 * along1, true} : LineSegmentsIntersectionResult{};
}

float PointInTriangleSign(Vector2 p1, Vector2 p2, Vector2 p3) {
    return (p1.x - p3.x) * (p2.y - p3.y) - (p2.x - p3.x) * (p1.y - p3.y);
}

bool PointInTriangle(Vector2 pt, Vector2 v1, Vector2 v2, Vector2 v3) {
    float a = PointInTriangleSign(pt, v1, v2), b = PointInTriangleSign(pt, v2, v3), c = PointInTriangleSign(pt, v3, v1);
    // Mixed signs mean the point is outside some edge; a 0 lies on an edge's line and rules
    // nothing out.
    return !(std::min({a, b, c}) < 0 && std::max({a, b, c}) > 0);
}

} // namespace library::Segments
