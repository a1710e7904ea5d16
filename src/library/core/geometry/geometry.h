#pragma once

#include "library/core/geometry/hermite.h"
#include "library/core/geometry/segments.h"
#include "library/core/geometry/vectors.h"

// The geometry functions that room code uses, under one name. Angles are in degrees.
namespace library::Geometry {

using library::LineSegmentsIntersectionResult, library::PointSegmentDistanceResult;
using library::Hermite::Hermite2D, library::Hermite::Hermite3D, library::Hermite::Hermite3DLoop;
using Segments::PointDistanceToSegment, Segments::PointDistanceToSegmentSqr, Segments::SegmentToSegmentIntersection;
using Segments::PointInTriangle, Segments::PointInTriangleSign;
using Vectors::GetAngleDifference, Vectors::ValidateAngle, Vectors::ValidateAngle180;
using Vectors::LimitVector, Vectors::RandomNormal, Vectors::Rotate;

// Returns the bearing, clockwise from up. Unlike Vectors::Angle it is never negative: left is 270.
inline float Angle(Vector2 v) { return ValidateAngle(Vectors::Angle(v)); }

inline float Hermite(float y0, float y1, float y2, float y3, float mu, float tension, float bias) {
    return library::Hermite::Hermite0123(y0, y1, y2, y3, mu, tension, bias);
}

} // namespace library::Geometry
