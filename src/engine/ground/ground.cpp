/*
 * Answers point and ray queries by testing the outline of each enabled collider in the chosen
 * layers. Colliders enter g_Colliders when enabled and leave it when disabled. Outlines are
 * computed from the local corners at each call and nothing is cached, so a moved object needs no
 * update, but the cost grows with the number of colliders and corners.
 */
#include "engine/ground/ground.h"

#include "engine/objects/component_class.h"
#include "engine/objects/scene_object.h"
#include "engine/records/fields.h"

#include <limits>

namespace engine {

static std::vector<GroundCollider*> g_Colliders; // in the order of enabling

FIELDS(PolygonCollider, Component, m_Points)
FIELDS(BoxCollider, Component, m_Size, m_Offset)

void GroundCollider::EnableStep() { g_Colliders.push_back(this); }
void GroundCollider::DisableStep() { std::erase(g_Colliders, this); }

std::vector<Vector2> BoxCollider::Corners() const {
    Vector2 half = m_Size / 2;
    return {m_Offset - half, m_Offset + Vector2{half.x, -half.y}, m_Offset + half, m_Offset + Vector2{-half.x, half.y}};
}

std::vector<Vector2> GroundCollider::Outline() const {
    std::vector<Vector2> outline = Corners();
    for (Vector2& corner : outline) corner = Host().WorldPoint(corner).XY();
    return outline;
}

// Counts the sides that a level line from p towards greater x crosses: an odd number means inside.
// A side counts only if p.y separates its ends, which rules out a division by zero on level sides
// and counts a shared corner once. With no corners the loop never runs and the result is false.
static bool IsInside(const std::vector<Vector2>& outline, Vector2 p) {
    bool inside = false;
    for (size_t i = 0, j = outline.size() - 1; i < outline.size(); j = i++) {
        Vector2 a = outline[i], b = outline[j];
        if ((a.y > p.y) != (b.y > p.y) && p.x < (b.x - a.x) * (p.y - a.y) / (b.y - a.y) + a.x) inside = !inside;
    }
    return inside;
}

bool GroundCollider::Contains(Vector2 point) const { return IsInside(Outline(), point); }

Vector2 GroundCollider::ClosestPoint(Vector2 point) const {
    std::vector<Vector2> outline = Outline();
    if (IsInside(outline, point)) return point;
    Vector2 closest = point;
    float least = std::numeric_limits<float>::max();
    for (size_t i = 0; i < outline.size(); i++) {
        Vector2 a = outline[i], side = outline[(i + 1) % outline.size()] - a;
        // Clamping keeps the result on the side: for a side from (0, 0) to (4, 0) and the point
        // (5, 3), 20 / 16 becomes 1 and gives (4, 0). A side of zero length counts as its corner.
        float part = side.SquaredLength() > 0 ? Clamp01(Dot(point - a, side) / side.SquaredLength()) : 0;
        Vector2 on = a + side * part;
        if (float distance = (on - point).SquaredLength(); distance < least) {
            least = distance;
            closest = on;
        }
    }
    return closest;
}

static bool IsInLayers(const GroundCollider& collider, uint32_t layers) {
    return layers >> collider.Host().m_Layer & 1;
}

GroundCollider* Ground::At(Vector2 point, uint32_t layers) {
    GroundCollider* nearest = nullptr;
    for (GroundCollider* collider : g_Colliders) {
        if (!IsInLayers(*collider, layers) || !collider->Contains(point)) continue;
        if (!nearest || collider->Host().Position().z < nearest->Host().Position().z) nearest = collider;
    }
    return nearest;
}

std::optional<Ground::Hit> Ground::Ray(Vector2 origin, Vector2 direction, float length, uint32_t layers) {
    std::optional<Hit> first;
    // With unit length, the distances below are in world units and compare directly with `length`.
    direction = direction.Normalized();
    for (GroundCollider* collider : g_Colliders) {
        if (!IsInLayers(*collider, layers)) continue;
        std::vector<Vector2> outline = collider->Outline();
        // Nothing can be nearer than 0, so this overrides any hit found so far.
        if (IsInside(outline, origin)) return Hit{collider, origin, {}, 0};
        for (size_t i = 0; i < outline.size(); i++) {
            Vector2 a = outline[i], side = outline[(i + 1) % outline.size()] - a, to = a - origin;
            float across = direction.x * side.y - direction.y * side.x;
            // The side is parallel to the ray or has no length.
            if (across == 0) continue;
            // Solves origin + direction * distance = a + side * part. A ray from (0, 0) along (1,
            // 0) meets the side from (2, -1) to (2, 1) with across 2, distance 4 / 2 = 2 and part
            // 1 / 2.
            float distance = (to.x * side.y - to.y * side.x) / across;
            float part = (to.x * direction.y - to.y * direction.x) / across;
            if (distance < 0 || distance > length || part < 0 || part > 1) continue;
            if (first && distance >= first->distance) continue;
            // The normal is turned against the ray below, so corners may run in either direction.
            Vector2 normal = Vector2{side.y, -side.x}.Normalized();
            first =
                Hit{collider, origin + direction * distance, Dot(normal, direction) > 0 ? -normal : normal, distance};
        }
    }
    return first;
}

COMPONENTS(BoxCollider, PolygonCollider)

} // namespace engine
