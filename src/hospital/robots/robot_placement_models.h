#pragma once

#include "game/characters/body/character_behaviour_model.h"

// The states of a RobotBehaviourModel in which it stands still. Its walk is in walking.h.
namespace hospital {

class RobotBehaviourModel;

// Returns the robot that runs `model`. Throws for another kind of behaviour model.
RobotBehaviourModel& RobotOf(const PlacementModelBase& model);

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
