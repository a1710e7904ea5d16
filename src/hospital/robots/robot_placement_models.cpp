#include "hospital/robots/robot_placement_models.h"

#include "engine/basics/time.h"
#include "game/characters/body/character_animator.h"
#include "hospital/robots/robot_behaviour_model.h"
#include "hospital/robots/robot_leviathan_animator.h"

namespace hospital {

RobotBehaviourModel& RobotOf(const PlacementModelBase& model) {
    return dynamic_cast<RobotBehaviourModel&>(*model.GetParent());
}

void RobotIdleGroundPlacementModel::Construct() {
    CharacterIdleStandingPlacementModel::Construct();
    RobotBehaviourModel& robot = RobotOf(*this);
    if (robot.GetHome() && !robot.StandsInElevator()) {
        robot.CreatePlacementModel("HomePath", "");
        return;
    }
    robot.GetBot()->SetWorking(false);
    robot.GetBot()->SetEmo(ExpressionType::Null, false);
}

void RobotHomeIdlePlacementModel::Construct() {
    StandardIdlePlacementModel::Construct();
    RobotOf(*this).GetAnimator().SetMainAnimation("Idle");
    RobotOf(*this).GetLeviathanAnimator().SetAnimation(RobotLeviathanAnimation::Idle);
}

// ---- RobotHomeActionPlacementModel

void RobotHomeActionPlacementModel::Construct() {
    StandardIdlePlacementModel::Construct();
    const auto& action = ParametersAs<RobotHomeActionPlacementModelParams>();
    m_Delay = action.Delay;
    m_ActionTimeLeft = action.Duration;
    SetProcessing(true);
}

void RobotHomeActionPlacementModel::FrameStep() {
    if (m_Delay > 0) {
        m_Delay -= Time::Delta();
        const Action<>& start = ParametersAs<RobotHomeActionPlacementModelParams>().OnStart;
        if (m_Delay <= 0 && start) start();
    } else if (m_ActionTimeLeft > 0) {
        m_ActionTimeLeft -= Time::Delta();
        if (m_ActionTimeLeft <= 0) AllTweensFinished();
    }
}

void RobotHomeActionPlacementModel::AllTweensFinished() {
    SetProcessing(false);
    if (const Action<>& end = ParametersAs<RobotHomeActionPlacementModelParams>().OnEnd) end();
}

void RobotHomeActionPlacementModel::Destruct() {
    StandardIdlePlacementModel::Destruct();
    SetProcessing(false);
}

} // namespace hospital
