#include "hospital/doors/elevator_doors.h"

#include "library/core/motion/opti_two_state_animation.h"

namespace hospital {

namespace {
constexpr float RideSeconds = 1.5f;
}

FIELDS(ElevatorDoors, ElevatorBase, m_Aimation)

Routine ElevatorDoors::DelayedOpen(int floor) {
    co_yield Seconds(RideSeconds);
    bool open = floor == m_Floor;
    m_Aimation->Play(!open, true);
    m_Aimation->Play(open, false);
}

COMPONENTS(ElevatorDoors, ElevatorMarker)

} // namespace hospital
