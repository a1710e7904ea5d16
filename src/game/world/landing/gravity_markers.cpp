#include "game/world/landing/gravity_markers.h"

#include "engine/objects/component_class.h"
#include "engine/objects/layers.h"
#include "engine/objects/operations.h"

#include <algorithm>

namespace game {

FIELDS(GravityParentRedirect, AdvancedSceneBehaviour, m_RedirectTransform, m_WidthFit, m_CheckFullWidth)
OPERATIONS(GravityParentRedirect, AdvancedSceneBehaviour, Invert)
FIELDS(GravityPassToRedirect, AdvancedSceneBehaviour, m_RedirectToCollider)
FIELDS(GravityOffshore, AdvancedSceneBehaviour, m_Left, m_Right, m_Up, m_PassInertedObjects)
FIELDS(GravityOffshoreToRandomLine, GravityOffshore, m_DestinationCollider, m_Capsule)

void GravityParentRedirect::Invert() {
    if (auto* polygon = Get<PolygonCollider>()) std::ranges::reverse(polygon->m_Points);
}

Vector2 GravityPassToRedirect::GetPassPosition(Vector2 point) const {
    Vector2 closest = m_RedirectToCollider->ClosestPoint(point);
    return closest + (closest - point).Normalized() * 0.005f; // a little inside
}

std::optional<OffshoreLanding> GravityOffshore::GetOffshorePosition(Vector2 fixed, Vector2 notFixed) const {
    auto landing = GetOffshorePosition_Internal(fixed);
    return landing ? landing : GetOffshorePosition_Internal(notFixed);
}

std::optional<OffshoreLanding> GravityOffshore::GetOffshorePosition_Internal(Vector2 point) const {
    std::optional<Ground::Hit> nearest;
    auto look = [&](bool enabled, Vector2 direction) {
        auto hit = enabled ? Ground::Ray(point, direction, 100, Layers::Mask("Ground")) : std::nullopt;
        if (hit && (!nearest || hit->distance < nearest->distance)) nearest = hit;
    };
    look(m_Left, {-1, 0});
    look(m_Right, {1, 0});
    look(m_Up, {0, 1});
    if (!nearest) return {};
    return OffshoreLanding{nearest->point, nearest->collider};
}

std::optional<OffshoreLanding> GravityOffshoreToRandomLine::GetOffshorePosition(Vector2, Vector2) const {
    return OffshoreLanding{m_Capsule->GetRandomPoint(), m_DestinationCollider.Get()};
}

COMPONENTS(GravityParentRedirect, GravityPassToRedirect, GravityOffshore, GravityOffshoreToRandomLine)

} // namespace game
