#include "game/abilities/actions/rolling_wheel.h"

#include "engine/objects/scene_object.h"
#include "engine/records/fields.h"

#include <utility>

namespace game {

FIELDS(RollingWheel, Component, m_Radius)

void RollingWheel::FirstFrameStep() { m_LastX = Host().Position().x; }

void RollingWheel::LateFrameStep() {
    float x = Host().Position().x, way = x - std::exchange(m_LastX, x);
    if (way != 0) Host().SetLocalAngles({0, 0, Host().LocalAngles().z - Degrees(way / m_Radius)});
}

COMPONENTS(RollingWheel)

} // namespace game
