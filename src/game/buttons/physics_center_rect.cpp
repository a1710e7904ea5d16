#include "game/buttons/physics_center_rect.h"

#include "engine/data/fields.h"
#include "engine/drawing/screen.h"
#include "game/camera/camera_controll.h"

namespace game {

FIELDS(PhysicsCenterRect, AdvancedSceneBehaviour, m_X, m_Y)

void PhysicsCenterRect::Refresh() {
    if (!CameraControll::Instance) return;
    Vector3 middle = CameraControll::Instance->ScreenToWorldPoint(Screen::Size() / 2), place = Host().Position();
    Host().SetPosition({m_X ? middle.x : place.x, m_Y ? middle.y : place.y, place.z});
}

} // namespace game
