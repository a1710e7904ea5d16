#include "game/world/physics/selection_bodies.h"

#include "engine/objects/component_class.h"
#include "engine/records/fields.h"
#include "game/world/physics/physics_manager.h"

#include <algorithm>

namespace game {

FIELDS(PhysicsSelectionMultiPointsBody, PhysicsBody, m_Transforms)

void PhysicsSelectionMultiPointsBody::PostLoad() {
    RefreshPolygon();
    PhysicsBody::PostLoad();
}

// Uses the cells of the corners' bounding rectangle, which are fewer than the bounding circle's.
void PhysicsSelectionMultiPointsBody::CalcMinMax(Int2& min, Int2& max) {
    min = max = {0, 0};
    if (!PhysicsManager::Instance) return;
    RefreshPolygon();
    min = PhysicsManager::Instance->Convert(m_MinRect);
    max = PhysicsManager::Instance->Convert(m_MaxRect);
}

bool PhysicsSelectionMultiPointsBody::Collides(Vector2 point) {
    return PhysicsBody::Collides(point) && PhysicsCollisions::Polygon_Ray(m_Polygons, point);
}

void PhysicsSelectionMultiPointsBody::RefreshPolygon() {
    PolygonConvex part;
    float depth = 0;
    for (Ref<SceneObject> corner : m_Transforms) {
        if (!corner) continue;
        part.Points.push_back(corner->Position().XY());
        depth += corner->Position().z;
    }
    CalcBounding(part.Points);
    if (!part.Points.empty()) m_BoundingPosition.z = depth / static_cast<float>(part.Points.size());
    m_Polygons = {std::move(part)};
}

void PhysicsSelectionMultiPointsBody::CalcBounding(const std::vector<Vector2>& corners) {
    m_MinRect = m_MaxRect = corners.empty() ? Vector2() : corners[0];
    for (Vector2 corner : corners) {
        m_MinRect = {std::min(m_MinRect.x, corner.x), std::min(m_MinRect.y, corner.y)};
        m_MaxRect = {std::max(m_MaxRect.x, corner.x), std::max(m_MaxRect.y, corner.y)};
    }
    m_BoundingPosition = (m_MinRect + m_MaxRect) / 2;
    m_BoundingRadius = Distance(m_MinRect, m_MaxRect) / 2;
}

COMPONENTS(PhysicsSelectionBody, PhysicsSelectionMultiPointsBody)

} // namespace game
