#include "game/world/elevator/elevators_registrator.h"

#include "engine/objects/component_class.h"
#include "game/world/elevator/elevator.h"

namespace game {

bool ElevatorsRegistrator::Register(ElevatorBase& e) { return Register(std::to_string(e.HashCode()), &e); }
bool ElevatorsRegistrator::Unregister(ElevatorBase& e) { return UnregisterOnly(std::to_string(e.HashCode()), &e); }

void ElevatorsRegistrator::MoveToFloor(int floor, bool silent) {
    for (const Ref<ElevatorBase>& elevator : GetObjectsArrayCopy())
        if (elevator) elevator->MoveToFloor(floor, silent);
}

COMPONENTS(ElevatorsRegistrator)

} // namespace game
