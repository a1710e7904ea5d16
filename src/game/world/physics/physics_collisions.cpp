/*
 * Decides whether 2D shapes overlap, and picks random points in convex polygons. The circle and
 * capsule tests come down to the squared distance between a point and a segment, compared with the
 * squared sum of the radii. A polygon is a list of convex parts, and one overlapping part is
 * enough. Circles and capsules must be given in the polygon's own coordinates, while two polygons
 * are tested with an offset for each.
 */
#include "game/world/physics/physics_collisions.h"

#include "engine/maths/random.h"
#include "library/core/geometry/polygon_utils.h"
#include "library/core/geometry/segments.h"

#include <algorithm>

namespace game {

// ---- parts

static float TriangleArea(Vector2 a, Vector2 b, Vector2 c) {
    return std::abs(Segments::PointInTriangleSign(a, b, c)) / 2;
}

float PolygonConvex::GetArea() const {
    float area = 0;
    // Cuts the polygon into a fan from corner 0: a square gives triangles 0-1-2 and 0-2-3. Fewer
    // than three corners give an area of 0.
    for (size_t i = 1; i + 1 < Points.size(); i++) area += TriangleArea(Points[0], Points[i], Points[i + 1]);
    return area;
}

Vector2 PolygonConvex::GetRandomPoint() const {
    float drawn = Random::Game().Between(0.0f, GetArea()), sum = 0;
    // The part needs at least three corners, as this subtraction is unsigned. Triangles are picked
    // in proportion to their area: with areas 1 and 3, a draw of 0.5 picks the first and 2.5 the
    // second. The last one needs no test, so a rounding error in the sum can't leave the draw
    // without a triangle.
    size_t last = Points.size() - 3;
    for (size_t k = 0; k < last; k++)
        if ((sum += TriangleArea(Points[0], Points[k + 1], Points[k + 2])) > drawn) return RandomWithinTriangle(k);
    return RandomWithinTriangle(last);
}

Vector2 PolygonConvex::RandomWithinTriangle(size_t k) const {
    // The root spreads the points evenly: the area within a share s of the way from corner 0 to
    // the opposite edge grows as s squared, so a draw of 0.25 must give 0.5. The three weights
    // below add up to 1.
    float s = std::sqrt(Random::Game().Unit());
    float r = Random::Game().Unit();
    return Points[0] * (1 - s) + Points[k + 1] * (s * (1 - r)) + Points[k + 2] * (s * r);
}

// ---- circles and capsules

float PhysicsCollisions::DistanceSqr(Vector2 p, Vector2 a, Vector2 b) {
    return Segments::PointDistanceToSegmentSqr(a, b, p).Distance;
}

static bool Intersect(Vector2 a1, Vector2 b1, Vector2 a2, Vector2 b2) {
    return Segments::SegmentToSegmentIntersection(a1, b1, a2, b2).Intersects;
}

// Comparing squares saves a root. The comparison is strict, so a circle of radius 0 doesn't even
// contain its centre.
bool PhysicsCollisions::Circle_Ray(Vector2 c, float r, Vector2 p) { return (c - p).SquaredLength() < r * r; }

bool PhysicsCollisions::Circle_Cicle(Vector2 c1, float r1, Vector2 c2, float r2) { return Circle_Ray(c1, r1 + r2, c2); }

bool PhysicsCollisions::Circle_Capsule(Vector2 c, float r1, Vector2 a, Vector2 b, float r2) {
    return Capsule_Ray(a, b, r1 + r2, c);
}

bool PhysicsCollisions::Capsule_Ray(Vector2 a, Vector2 b, float r, Vector2 p) { return DistanceSqr(p, a, b) < r * r; }

bool PhysicsCollisions::Capsule_Capsule(Vector2 a1, Vector2 b1, float r1, Vector2 a2, Vector2 b2, float r2) {
    float reach = r1 + r2;
    // Segments that don't cross are closest at an end of one of them, which the four end tests
    // cover. Crossing needs its own test: two segments of length 10 that cross at their middles
    // have all ends 5 away at a right angle, beyond a reach of 1.
    return Capsule_Ray(a1, b1, reach, a2) || Capsule_Ray(a1, b1, reach, b2) || Capsule_Ray(a2, b2, reach, a1) ||
           Capsule_Ray(a2, b2, reach, b1) || Intersect(a1, b1, a2, b2);
}

// ---- polygons

// A point is inside if it is on the same side of every edge.
static bool Contains(const PolygonConvex& part, Vector2 p) {
    const auto& q = part.Points;
    bool first = false;
    for (size_t i = 0; i < q.size(); i++) {
        Vector2 a = q[i], b = q[(i + 1) % q.size()];
        // The sign of the cross product tells the side of the edge. Only agreement between the
        // edges counts, so the corners may run either way round.
        bool positive = (p.y - a.y) * (b.x - a.x) - (p.x - a.x) * (b.y - a.y) >= 0;
        if (i == 0) first = positive;
        if (positive != first) return false;
    }
    return !q.empty();
}

bool PhysicsCollisions::Polygon_Ray(const ConvexParts& parts, Vector2 p) {
    return std::ranges::any_of(parts, [p](const PolygonConvex& part) { return Contains(part, p); });
}

bool PhysicsCollisions::Circle_Polygon(Vector2 c, float r, const ConvexParts& parts) {
    // The centre test catches a small circle deep inside, which reaches no edge. Edges between two
    // parts are tested too, but they lie within the polygon, so a hit there is a true overlap.
    return Polygon_Ray(parts, c) || std::ranges::any_of(parts, [&](const PolygonConvex& part) {
               return PolygonUtils::AnyEdge(part.Points, [&](Vector2 a, Vector2 b) { return Capsule_Ray(a, b, r, c); });
           });
}

bool PhysicsCollisions::Capsule_Polygon(Vector2 a, Vector2 b, float r, const ConvexParts& parts,
                                        const std::vector<Vector2>& outline) {
    // The crossing test finds a capsule that passes right through with both ends outside. Testing
    // `p` against the capsule finds a corner that pokes into its side.
    return Polygon_Ray(parts, a) || Polygon_Ray(parts, b) || PolygonUtils::AnyEdge(outline, [&](Vector2 p, Vector2 q) {
               return Intersect(a, b, p, q) || Capsule_Ray(p, q, r, a) || Capsule_Ray(p, q, r, b) ||
                      Capsule_Ray(a, b, r, p);
           });
}

static std::pair<float, float> ProjectPolygon(const PolygonConvex& polygon, Vector2 offset, Vector2 axis) {
    float min = Dot(polygon.Points[0] + offset, axis), max = min;
    for (Vector2 point : polygon.Points) {
        float at = Dot(point + offset, axis);
        min = std::min(min, at);
        max = std::max(max, at);
    }
    return {min, max};
}

bool PhysicsCollisions::Convex_Convex(const PolygonConvex& a, const PolygonConvex& b, Vector2 offsetA,
                                      Vector2 offsetB) {
    auto separates = [&](Vector2 from, Vector2 to) {
        // The edge's normal isn't normalized: its length stretches both projections alike, and
        // only their order matters. The edge from (0, 0) to (2, 0) gives the axis (0, 2), on which
        // heights 0 to 1 and 1 to 2 become 0 to 2 and 2 to 4. These ranges meet without a gap, so
        // the axis doesn't separate them.
        Vector2 axis{-(to.y - from.y), to.x - from.x};
        auto [minA, maxA] = ProjectPolygon(a, offsetA, axis);
        auto [minB, maxB] = ProjectPolygon(b, offsetB, axis);
        return minA > maxB || minB > maxA;
    };
    // Two convex shapes that are apart have a gap along the normal of some edge of one of them, so
    // no other axes need a test.
    return !PolygonUtils::AnyEdge(a.Points, separates) && !PolygonUtils::AnyEdge(b.Points, separates);
}

bool PhysicsCollisions::Polygon_Polygon(const ConvexParts& a, const ConvexParts& b, Vector2 offsetA, Vector2 offsetB) {
    for (const PolygonConvex& one : a)
        for (const PolygonConvex& other : b)
            if (Convex_Convex(one, other, offsetA, offsetB)) return true;
    return false;
}

} // namespace game
