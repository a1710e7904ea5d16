#include "hospital/doors/elevator_doors.h"

#include "library/core/motion/opti_two_state_animation.h"

namespace hospital {

namespace {
constexpr float ShortestSeconds = 1.5f; // from the call until the doors open
}

FIELDS(ElevatorDoors, ElevatorBase, m_Aimation)

void ElevatorDoors::MoveToFloor(int floor, bool) {
    StopRoutines();
    if (floor == m_Floor)
        StartRoutine(DelayedOpen());
    else
        m_Aimation->Play(false, false);
}

Routine ElevatorDoors::DelayedOpen() {
    co_yield Seconds(ShortestSeconds);
    for (Ref<Elevator> elevator = Get<Elevator>(In::Above); elevator && elevator->IsRiding();) co_yield NextFrame;
    m_Aimation->Play(true, false);
}

COMPONENTS(ElevatorDoors, ElevatorMarker)

} // namespace hospital
