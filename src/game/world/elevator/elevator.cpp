#include "game/world/elevator/elevator.h"

#include "engine/basics/time.h"
#include "engine/objects/component_class.h"
#include "engine/objects/scene_object.h"
#include "game/world/depth/position_base.h"
#include "game/world/elevator/elevators_registrator.h"
#include "game/world/objects/behaviour_model_base.h"
#include "game/world/placement/idle_placement_model.h"

namespace game {

static constexpr float NoStop = -500;

FIELDS(ElevatorBase, InteractableObject, m_Floor)
FIELDS(Elevator, ElevatorBase, m_ElevatorFloorPosition, m_Transform, m_LoopSoundPlayer, m_EndSoundPlayer,
       m_StartSoundPlayer, m_MoveWait, m_MoveSpeed)

void ElevatorBase::FirstFrameStep() {
    if (auto* elevators = RegisterManager::Module<ElevatorsRegistrator>()) elevators->Register(*this);
}

void ElevatorBase::Dispose() {
    if (auto* elevators = RegisterManager::Module<ElevatorsRegistrator>()) elevators->Unregister(*this);
}

void Elevator::FirstFrameStep() {
    ElevatorBase::FirstFrameStep();
    m_LoopSoundPlayer.Play(m_Transform);
    m_LoopSoundPlayer.Pause(true);
}

bool Elevator::StopsAt(int floor) const {
    return floor >= 0 && floor < static_cast<int>(m_ElevatorFloorPosition.size()) &&
           m_ElevatorFloorPosition[static_cast<size_t>(floor)] >= NoStop;
}

void Elevator::MoveToFloor(int floor, bool silent) {
    if (!StopsAt(floor) || !m_Transform) return;
    if (floor == m_Floor && !silent) return; // already there, or on its way
    StopRoutines();
    Vector3 place = m_Transform->LocalPosition();
    place.y = m_ElevatorFloorPosition[static_cast<size_t>(floor)];
    m_Floor = floor;
    if (silent) {
        m_Transform->SetLocalPosition(place);
        PositionChanged();
        PositioningFinished(floor, true);
    } else {
        m_IsRiding = true;
        StartRoutine(Ride(floor, place));
        m_StartSoundPlayer.Play(m_Transform);
    }
}

Routine Elevator::Ride(int floor, Vector3 target) {
    co_yield Seconds(m_MoveWait);
    m_LoopSoundPlayer.Pause(false);
    for (;;) {
        Vector3 place = MoveTowards(m_Transform->LocalPosition(), target, m_MoveSpeed * Time::Delta());
        m_Transform->SetLocalPosition(place);
        PositionChanged();
        if (place == target) break;
        co_yield NextFrame;
    }
    PositioningFinished(floor, false);
}

// Objects resting in the cabin keep their positions in it.
void Elevator::PositionChanged() {
    RunChilds<BehaviourModelBase>([](BehaviourModelBase& model) {
        if (auto idle = std::dynamic_pointer_cast<StandardIdlePlacementModel>(model.GetCurModel()))
            idle->RefreshByLocalPosition();
    });
    RunChilds<StaticPosition>([](StaticPosition& position) { position.RefreshByLocalPosition(); });
}

void Elevator::PositioningFinished(int, bool silent) {
    m_IsRiding = false;
    m_LoopSoundPlayer.Pause(true);
    if (!silent) m_EndSoundPlayer.Play(m_Transform);
}

COMPONENTS(Elevator)

} // namespace game
