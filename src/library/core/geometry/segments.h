#pragma once

#include "engine/maths/vectors.h"
#include "layers.h"

namespace library {

struct PointSegmentDistanceResult {
    Vector2 Position; // the closest point of the segment
    float Distance = 0;
    float Proc = 0; // where the point lies along the segment: 0 at its start, 1 at its end, and beyond
};

struct LineSegmentsIntersectionResult {
    Vector2 Position;
    bool Intersects = false;
};

namespace Segments {

// Returns the squared distance in `Distance`, for comparisons.
PointSegmentDistanceResult PointDistanceToSegmentSqr(Vector2 a, Vector2 b, Vector2 p);
PointSegmentDistanceResult PointDistanceToSegment(Vector2 a, Vector2 b, Vector2 p);

// Touching segments intersect; parallel ones never do, even if collinear.
LineSegmentsIntersectionResult SegmentToSegmentIntersection(Vector2 line1Start, Vector2 line1End, Vector2 line2Start,
                                                            Vector2 line2End);

// Returns a positive number if p1, p2, p3 turn counter-clockwise.
float PointInTriangleSign(Vector2 p1, Vector2 p2, Vector2 p3);
// Counts edges and corners as inside. Works for either winding.
bool PointInTriangle(Vector2 pt, Vector2 v1, Vector2 v2, Vector2 v3);

} // namespace Segments

} // namespace library
