#pragma once

#include "game/characters/body/character_behaviour_model.h"
#include "game/world/landing/gravity_manager.h"

// The states of a RobotBehaviourModel in which it stands still. Its walk is in walking.h.
namespace hospital {

class RobotBehaviourModel;

// Returns the robot that runs `model`. Throws for another kind of behaviour model.
RobotBehaviourModel& RobotOf(const PlacementModelBase& model);
// Returns true if the camera is on the robot's floor. The GravityManager finds ground on that floor only.
bool IsOnCurrentFloor(const PlacementModelBase& model);
// Returns the ground under the robot. On another floor than the camera's it is the robot's own place and parent.
GravityManager::GravityFinalPosition FindGround(PlacementModelBase& model);
bool StandsInElevator(PlacementModelBase& model);

// At rest away from home. Sends the robot home at once if a patient is waiting.
class RobotIdleGroundPlacementModel final : public CharacterIdleStandingPlacementModel {
public:
    void Construct() override;
};

class RobotHomeIdlePlacementModel final : public StandardIdlePlacementModel {
public:
    void Construct() override;
};

class RobotHomeActionPlacementModelParams : public PlacementModelBaseParams {
public:
    float Delay = 0, Duration = 0; // seconds
    Action<> OnStart, OnEnd;
};

// Stands still: waits, calls OnStart, waits again and calls OnEnd.
class RobotHomeActionPlacementModel : public StandardIdlePlacementModel {
public:
    void Construct() override;
    void FrameStep() override;
    void AllTweensFinished() override;
    void InstantFinalization() override { AllTweensFinished(); }
    void Destruct() override;

private:
    float m_ActionTimeLeft = 0, m_Delay = 0; // seconds
};

} // namespace hospital
