#include "engine/ground/ground.h"

#include "engine/data/fields.h"
#include "engine/objects/component_class.h"
#include "engine/objects/scene_object.h"

#include <cstring>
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

const std::vector<Vector2>& GroundCollider::Outline() const {
    const Matrix& now = Host().ToWorld();
    std::vector<Vector2> corners = Corners();
    bool same = std::memcmp(&now, &m_OutlineFor, sizeof now) == 0 && corners.size() == m_Corners.size() &&
                std::memcmp(corners.data(), m_Corners.data(), corners.size() * sizeof(Vector2)) == 0;
    if (same) return m_Outline;
    m_OutlineFor = now;
    m_Outline.clear();
    for (Vector2 corner : corners) m_Outline.push_back(now.Point(corner).XY());
    m_Corners = std::move(corners);
    Vector2 min{std::numeric_limits<float>::max(), std::numeric_limits<float>::max()}, max = -min;
    for (Vector2 corner : m_Outline) {
        min = {std::min(min.x, corner.x), std::min(min.y, corner.y)};
        max = {std::max(max.x, corner.x), std::max(max.y, corner.y)};
    }
    m_Area = m_Outline.empty() ? Rect() : Rect{min.x, min.y, max.x - min.x, max.y - min.y};
    return m_Outline;
}

Rect GroundCollider::Area() const { return Outline(), m_Area; }

bool GroundCollider::Contains(Vector2 p) const {
    const auto& outline = Outline();
    if (p.x < m_Area.x || p.y < m_Area.y || p.x > m_Area.Max().x || p.y > m_Area.Max().y) return false;
    bool inside = false;
    for (size_t i = 0, j = outline.size() - 1; i < outline.size(); j = i++) {
        Vector2 a = outline[i], b = outline[j];
        if ((a.y > p.y) != (b.y > p.y) && p.x < (b.x - a.x) * (p.y - a.y) / (b.y - a.y) + a.x) inside = !inside;
    }
    return inside;
}

Vector2 GroundCollider::ClosestPoint(Vector2 point) const {
    if (Contains(point)) return point;
    const auto& outline = Outline();
    Vector2 closest = point;
    float least = std::numeric_limits<float>::max();
    for (size_t i = 0; i < outline.size(); i++) {
        Vector2 a = outline[i], side = outline[(i + 1) % outline.size()] - a;
        float part = side.SquaredLength() > 0 ? Clamp01(Dot(point - a, side) / side.SquaredLength()) : 0;
        Vector2 on = a + side * part;
        if (float distance = (on - point).SquaredLength(); distance < least) least = distance, closest = on;
    }
    return closest;
}

static bool IsAsked(const GroundCollider& collider, uint32_t layers) { return layers >> collider.Host().m_Layer & 1; }

GroundCollider* Ground::At(Vector2 point, uint32_t layers) {
    GroundCollider* nearest = nullptr;
    for (GroundCollider* collider : g_Colliders) {
        if (!IsAsked(*collider, layers) || !collider->Contains(point)) continue;
        if (!nearest || collider->Host().Position().z < nearest->Host().Position().z) nearest = collider;
    }
    return nearest;
}

std::optional<Ground::Hit> Ground::Ray(Vector2 origin, Vector2 direction, float length, uint32_t layers) {
    std::optional<Hit> first;
    direction = direction.Normalized();
    for (GroundCollider* collider : g_Colliders) {
        if (!IsAsked(*collider, layers)) continue;
        if (collider->Contains(origin)) return Hit{collider, origin, {}, 0};
        const auto& outline = collider->Outline();
        for (size_t i = 0; i < outline.size(); i++) {
            Vector2 a = outline[i], side = outline[(i + 1) % outline.size()] - a, to = a - origin;
            float across = direction.x * side.y - direction.y * side.x;
            if (across == 0) continue;
            float distance = (to.x * side.y - to.y * side.x) / across;
            float part = (to.x * direction.y - to.y * direction.x) / across;
            if (distance < 0 || distance > length || part < 0 || part > 1) continue;
            if (first && distance >= first->distance) continue;
            Vector2 normal = Vector2{side.y, -side.x}.Normalized();
            first =
                Hit{collider, origin + direction * distance, Dot(normal, direction) > 0 ? -normal : normal, distance};
        }
    }
    return first;
}

void RegisterGround() {
    ClassOf<PolygonCollider>();
    ClassOf<BoxCollider>();
}

} // namespace engine
