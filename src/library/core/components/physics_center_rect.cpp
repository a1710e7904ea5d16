#include "library/core/components/physics_center_rect.h"

#include "engine/drawing/camera.h"
#include "engine/objects/component_class.h"
#include "engine/objects/scene_object.h"
#include "engine/records/fields.h"
#include "engine/window/screen.h"

namespace library {

FIELDS(PhysicsCenterRect, AdvancedSceneBehaviour, m_X, m_Y, m_MinMax)

void PhysicsCenterRect::Refresh() {
    Ref<Camera> camera = m_Camera ? m_Camera : Camera::Main();
    if (!camera) return; // no scene is shown yet
    Vector3 center = camera->ScreenToWorld(Screen::Size() / 2), position = Host().Position();
    if (m_X) position.x = std::min(std::max(center.x, m_MinMax.x), m_MinMax.y);
    if (m_Y) position.y = center.y;
    Host().SetPosition(position);
}

COMPONENTS(PhysicsCenterRect)

} // namespace library
