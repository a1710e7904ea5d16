#pragma once

#include "engine/records/fields.h"
#include "layers.h"

#include <vector>

namespace game {

// One convex part of a polygon body, its corners in order.
struct PolygonConvex {
    std::vector<Vector2> Points;

    float GetArea() const;
    Vector2 GetRandomPoint() const;
    RECORD(NoBase, Points)

private:
    Vector2 RandomWithinTriangle(size_t k) const;
};
using ConvexParts = std::vector<PolygonConvex>;

// Overlap tests between 2D shapes. A capsule is all points within a radius of the segment from A to B. Shapes that only
// touch don't overlap, except for two convex parts, which do.
struct PhysicsCollisions {
    static float DistanceSqr(Vector2 p, Vector2 a, Vector2 b); // to the segment from a to b

    static bool Circle_Ray(Vector2 c, float r, Vector2 p);
    static bool Circle_Cicle(Vector2 c1, float r1, Vector2 c2, float r2);
    static bool Circle_Capsule(Vector2 c, float r1, Vector2 a, Vector2 b, float r2);
    static bool Capsule_Ray(Vector2 a, Vector2 b, float r, Vector2 p);
    static bool Capsule_Capsule(Vector2 a1, Vector2 b1, float r1, Vector2 a2, Vector2 b2, float r2);
    static bool Polygon_Ray(const ConvexParts& parts, Vector2 p);
    static bool Circle_Polygon(Vector2 c, float r, const ConvexParts& parts);
    static bool Capsule_Polygon(Vector2 a, Vector2 b, float r, const ConvexParts& parts,
                                const std::vector<Vector2>& outline);
    static bool Convex_Convex(const PolygonConvex& a, const PolygonConvex& b, Vector2 offsetA, Vector2 offsetB);
    static bool Polygon_Polygon(const ConvexParts& a, const ConvexParts& b, Vector2 offsetA, Vector2 offsetB);
};

} // namespace game
