/*
 * Implements the circle, capsule and polygon bodies. `CalcMinMax` stores the position and bounding
 * circle that the overlap and distance tests then use, so those answer for the last refresh, while
 * random points are placed by the objects' current positions. Each `Collides` with another body
 * first compares bounding circles, then finds the other's shape by casting and hands over to
 * `PhysicsCollisions`. Polygons keep their corners relative to the body's position, so other
 * shapes are shifted by `GetOffset` before a test. `ConvertPolygon` must have run before a polygon
 * has parts to test.
 */
#include "game/world/physics/physics_shapes.h"

#include "engine/basics/errors.h"
#include "engine/maths/random.h"
#include "engine/objects/component_class.h"
#include "library/core/geometry/bayazit_decomposer.h"
#include "library/core/geometry/segments.h"
#include "library/core/log.h"

namespace game {

using Tests = PhysicsCollisions;

FIELDS(PhysicsSingleCircle, PhysicsBody, m_Radius)
FIELDS(PhysicsCapsule, PhysicsBody, m_Radius, m_AObject, m_BObject)
FIELDS(PhysicsPolygon, PhysicsBody, m_Collider)

static bool NotImplemented(const PhysicsBody& a, const PhysicsBody& b, LogT level) {
    // A pair without a test counts as not colliding; the log is the only sign of it.
    Log::LogT("Collision " + ReadableName(typeid(a)) + " <> " + ReadableName(typeid(b)) + " not implemented", level);
    return false;
}

// ---- circle

void PhysicsSingleCircle::CalcMinMax(Int2& min, Int2& max) {
    m_BoundingRadius = m_Radius;
    m_BoundingPosition = Host().Position();
    SetCells(min, max);
}

bool PhysicsSingleCircle::Collides(PhysicsBody& b) {
    if (!BoundingCirclesOverlap(b)) return false;
    // A circle is its own bounding circle, so the test above has already settled this pair.
    if (dynamic_cast<PhysicsSingleCircle*>(&b)) return true;
    Vector2 centre = GetBoundingPosition();
    if (auto* capsule = dynamic_cast<PhysicsCapsule*>(&b))
        return Tests::Circle_Capsule(centre, m_Radius, capsule->GetPositionA(), capsule->GetPositionB(),
                                     capsule->GetRadius());
    if (auto* polygon = dynamic_cast<PhysicsPolygon*>(&b))
        return Tests::Circle_Polygon(centre - polygon->GetOffset(), m_Radius, polygon->GetPolygons());
    return NotImplemented(*this, b, LogT::Warning);
}

Vector2 PhysicsSingleCircle::GetRandomPoint() {
    Random& random = Random::Game();
    // Each draw has its own statement to fix the order of the random sequence; the operands of one
    // multiplication may be evaluated in either order.
    float x = random.Between(-1.0f, 1.0f);
    float y = random.Between(-1.0f, 1.0f);
    return Host().Position().XY() + Vector2{x, y}.Normalized() * (random.Unit() * m_Radius);
}

float PhysicsSingleCircle::GetArea() { return Pi * m_Radius * m_Radius; }
float PhysicsSingleCircle::GetDistance(Vector2 point) {
    // A point inside the circle has distance 0, not a negative one.
    return std::max(Distance(GetBoundingPosition(), point) - m_Radius, 0.0f);
}

void PhysicsSingleCircle::SetRadius(float r) {
    m_Radius = r;
    Refresh();
}

// ---- capsule

void PhysicsCapsule::CreationStep() {
    // An end that isn't set falls back to the host, and with neither set the capsule is a circle
    // around it. `GetRandomPoint` and `GetArea` use both references unchecked, so they rely on
    // this.
    if (!m_AObject) m_AObject = &Host();
    if (!m_BObject) m_BObject = &Host();
}

void PhysicsCapsule::CalcMinMax(Int2& min, Int2& max) {
    // The ends must be stored first, because `GetPositionA` and `GetPositionB` below read them.
    // Ends 6 apart with radius 1 give a bounding radius of 4.
    m_APosition = EndA();
    m_BPosition = EndB();
    m_BoundingPosition = (m_APosition + m_BPosition) / 2;
    m_BoundingRadius = Distance(GetPositionA(), GetPositionB()) / 2 + m_Radius;
    SetCells(min, max);
}

bool PhysicsCapsule::Collides(PhysicsBody& b) {
    if (!BoundingCirclesOverlap(b)) return false;
    Vector2 a1 = GetPositionA(), b1 = GetPositionB();
    if (auto* circle = dynamic_cast<PhysicsSingleCircle*>(&b))
        return Tests::Circle_Capsule(circle->GetBoundingPosition(), circle->GetRadius(), a1, b1, m_Radius);
    if (auto* other = dynamic_cast<PhysicsCapsule*>(&b))
        return Tests::Capsule_Capsule(a1, b1, m_Radius, other->GetPositionA(), other->GetPositionB(),
                                      other->GetRadius());
    if (auto* polygon = dynamic_cast<PhysicsPolygon*>(&b)) {
        Vector2 place = polygon->GetOffset();
        // The parts tell whether an end lies inside, and the outline provides the edges to test
        // against.
        return Tests::Capsule_Polygon(a1 - place, b1 - place, m_Radius, polygon->GetPolygons(), polygon->GetPoints());
    }
    return NotImplemented(*this, b, LogT::Error);
}

bool PhysicsCapsule::Collides(Vector2 point) {
    return PhysicsBody::Collides(point) && Tests::Capsule_Ray(GetPositionA(), GetPositionB(), m_Radius, point);
}

Vector2 PhysicsCapsule::GetRandomPoint() {
    Random& random = Random::Game();
    Vector2 a = m_AObject->Position().XY(), b = m_BObject->Position().XY();
    float length = Distance(a, b), rectangle = 2 * m_Radius * length;
    // Chooses between the rectangle and the two half discs by area. With length 6 and radius 1
    // they have 12 and about 3.14, so the rectangle is taken about 79% of the time. With length 0
    // its area is 0, which can't exceed the draw, so the division by length in the other branch
    // has its own guard.
    if (rectangle > random.Between(0.0f, rectangle + Pi * m_Radius * m_Radius)) {
        float t = random.Unit();
        float s = random.Between(-m_Radius, m_Radius);
        // Goes a share `t` along the segment, then up to a radius to either side along its normal.
        return a + (b - a) * t + Vector2{-(a.y - b.y), a.x - b.x}.Normalized() * s;
    }
    // A half disc beyond one of the ends: `w` points away from the other end.
    bool atB = random.Unit() >= 0.5f;
    float u = random.Between(-1.0f, 1.0f);
    float w = atB ? random.Between(-1.0f, 0.0f) : random.Unit();
    Vector2 out = Vector2{w, u}.Normalized() * random.Between(0.0f, m_Radius);
    // `along` points from B to A, which is why `w` is negative at B. Ends that coincide have no
    // direction, so the x axis stands in.
    Vector2 along = length < 1e-15f ? Vector2{1, 0} : (a - b) / length;
    // Turns `out` so that its x axis follows `along`: with `along` at (0, 1), the offset (1, 0)
    // becomes (0, 1).
    return (atB ? b : a) + Vector2{out.x * along.x - out.y * along.y, out.x * along.y + out.y * along.x};
}

float PhysicsCapsule::GetArea() {
    float length = Distance(m_AObject->Position().XY(), m_BObject->Position().XY());
    // The two half discs make one full disc, and the rectangle lies between them.
    return Pi * m_Radius * m_Radius + 2 * m_Radius * length;
}

float PhysicsCapsule::GetDistance(Vector2 point) {
    // The root is needed because the test returns a squared distance, from which the radius can't
    // be subtracted.
    return std::max(std::sqrt(Tests::DistanceSqr(point, GetPositionA(), GetPositionB())) - m_Radius, 0.0f);
}

void PhysicsCapsule::SetAB(SceneObject& a, SceneObject& b) {
    m_AObject = &a;
    m_BObject = &b;
    // Without this, the tests would go on using the stored positions of the former ends.
    Refresh();
}

void PhysicsCapsule::SetRadius(float r) {
    m_Radius = r;
    Refresh();
}

// ---- polygon

void PhysicsPolygon::PostLoad() {
    ConvertPolygon();
    PhysicsBody::PostLoad();
}

void PhysicsPolygon::CalcMinMax(Int2& min, Int2& max) {
    // Only the position is renewed here. The radius and `m_Offset` come from `CalcRadius` and
    // change only with the outline.
    m_BoundingPosition = Centre();
    SetCells(min, max);
}

void PhysicsPolygon::ConvertPolygon() {
    // Remembers the tracking before the body is disabled, so that it can be started again with the
    // same type at the end. The body stays disabled while its shape changes, and the outline must
    // be collected first, since the parts and the radius are both computed from it.
    bool tracking = m_CollisionTracking;
    EnableBy(false, "rebuild");
    m_Points = CollectOutline();
    DecomposePolygon();
    CalcRadius();
    EnableBy(true, "rebuild");
    if (tracking) StartCollisionTracking(m_CollisionTrackingType);
}

std::vector<Vector2> PhysicsPolygon::CollectOutline() {
    std::vector<Vector2> outline;
    // A polygon collider's points are turned by its own host, a box's corners by the root. A
    // missing collider, or one of another kind, gives an empty outline.
    if (auto* polygon = dynamic_cast<PolygonCollider*>(m_Collider.Get())) {
        for (Vector2 point : polygon->m_Points) outline.push_back(polygon->Host().ToWorld().Direction(point).XY());
    } else if (auto* box = dynamic_cast<BoxCollider*>(m_Collider.Get())) {
        Vector2 half = box->m_Size / 2, o = box->m_Offset;
        // The corners go round the box, so that neighbours in the list share an edge. Size (4, 2)
        // with offset (1, 0) gives (-1, -1), (-1, 1), (3, 1) and (3, -1) before the transform.
        for (Vector2 corner : {o - half, o + Vector2{-half.x, half.y}, o + half, o + Vector2{half.x, -half.y}})
            outline.push_back(GetRoot().ToWorld().Direction(corner).XY());
    }
    return outline;
}

void PhysicsPolygon::DecomposePolygon() {
    try {
        ConvexParts parts;
        for (auto& points : BayazitDecomposer::ConvexPartition(m_Points)) parts.push_back({std::move(points)});
        // Replaces the parts only once the whole partition has succeeded; a failure is logged
        // under the name of the root's parent, or the root's own, and leaves the former parts in
        // place.
        m_Polugons = std::move(parts);
    } catch (const std::exception&) {
        SceneObject* parent = GetRoot().Parent();
        Log::Error(parent ? parent->Name() : GetRoot().Name());
    }
}

// Computes a small bounding circle: starts from the farthest pair along x or y, then grows for each point outside.
void PhysicsPolygon::CalcRadius() {
    m_BoundingRadius = 0;
    m_Offset = {};
    if (m_Points.empty()) return;
    auto [left, right] = std::ranges::minmax_element(m_Points, {}, &Vector2::x);
    auto [low, high] = std::ranges::minmax_element(m_Points, {}, &Vector2::y);
    bool wide = Distance(*left, *right) >= Distance(*low, *high);
    Vector2 a = wide ? *left : *low, b = wide ? *right : *high, centre = (a + b) / 2;
    float r = Distance(a, b) / 2;
    for (Vector2 point : m_Points) {
        float d = Distance(point, centre);
        if (d <= r) continue;
        // The new circle just encloses the old one and the point, so points covered earlier stay
        // covered. With r = 2 and d = 4, the radius becomes 3 and the centre moves a quarter of
        // the way, by 1. The centre's step uses the new radius, so these two lines can't be
        // swapped.
        r = (d + r) / 2;
        centre += (point - centre) * ((d - r) / d);
    }
    m_BoundingRadius = r;
    m_Offset = centre;
}

bool PhysicsPolygon::Collides(PhysicsBody& b) {
    if (!BoundingCirclesOverlap(b)) return false;
    Vector2 place = GetOffset();
    if (auto* circle = dynamic_cast<PhysicsSingleCircle*>(&b))
        return Tests::Circle_Polygon(circle->GetBoundingPosition() - place, circle->GetRadius(), m_Polugons);
    if (auto* capsule = dynamic_cast<PhysicsCapsule*>(&b))
        return Tests::Capsule_Polygon(capsule->GetPositionA() - place, capsule->GetPositionB() - place,
                                      capsule->GetRadius(), m_Polugons, m_Points);
    // Here neither polygon is shifted beforehand; both offsets are passed on instead.
    if (auto* polygon = dynamic_cast<PhysicsPolygon*>(&b))
        return Tests::Polygon_Polygon(polygon->m_Polugons, m_Polugons, polygon->GetOffset(), place);
    return NotImplemented(*this, b, LogT::Warning);
}

bool PhysicsPolygon::Collides(Vector2 point) {
    return PhysicsBody::Collides(point) && Tests::Polygon_Ray(m_Polugons, point - GetOffset());
}

Vector2 PhysicsPolygon::GetRandomPoint() {
    if (m_Polugons.empty()) {
        Log::Error("Could not get random point out. m_Polugons length 0");
        throw InvalidOperationError("a polygon without an outline has no points");
    }
    float drawn = Random::Game().Between(0.0f, GetArea()), sum = 0;
    // Parts are picked in proportion to their area. The last part is the default in case rounding
    // keeps the sum from exceeding the draw.
    const PolygonConvex* chosen = &m_Polugons.back();
    for (const PolygonConvex& part : m_Polugons)
        if ((sum += part.GetArea()) > drawn) {
            chosen = &part;
            break;
        }
    // The parts are relative to the body's position, so the host's current position is added, not
    // the bounding centre.
    return Host().Position().XY() + chosen->GetRandomPoint();
}

float PhysicsPolygon::GetArea() {
    float area = 0;
    for (const PolygonConvex& part : m_Polugons) area += part.GetArea();
    return area;
}

float PhysicsPolygon::GetDistance(Vector2 point) {
    bool outside = false;
    // This is 0 for a point inside, and also for a polygon without an outline, because both get
    // the point itself back.
    return Distance(point, GetNearestPoint(point, outside));
}

Vector2 PhysicsPolygon::GetNearestPoint(Vector2 p, bool& outside) {
    outside = !Collides(p);
    if (!outside || m_Points.empty()) return p;
    Vector2 place = GetOffset(), nearest;
    float least = std::numeric_limits<float>::max();
    for (size_t i = 0; i < m_Points.size(); i++) {
        // Searches in the outline's own coordinates; the offset is added back on return. The
        // modulo joins the last corner to the first, and squared distances are enough to find the
        // nearest edge.
        auto near = Segments::PointDistanceToSegmentSqr(m_Points[i], m_Points[(i + 1) % m_Points.size()], p - place);
        if (near.Distance < least) {
            least = near.Distance;
            nearest = near.Position;
        }
    }
    return nearest + place;
}

COMPONENTS(PhysicsSingleCircle, PhysicsCapsule, PhysicsPolygon)

} // namespace game
