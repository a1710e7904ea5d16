#include "hospital/props/wheelchair.h"

#include "engine/basics/time.h"
#include "engine/objects/component_class.h"
#include "game/world/objects/object_flip.h"
#include "library/core/motion/opti_moment_factor_animation.h"

#include <cmath>

namespace hospital {

FIELDS(WheelChairBehaviourModel, StandardInertionDynamicBehaviourModel, m_AnimCtrl, m_AnimationSpeed)

WheelChairBehaviourModel::WheelChairBehaviourModel() { Add("IdleGround", Creates<WheelChairIdlePlacementModel>()); }

void WheelChairIdlePlacementModel::PhysicsStep() {
    StandardInertionIdlePlacementModel::PhysicsStep();
    Run<ObjectFlip>([this](ObjectFlip& flip) { flip.SetFlip(m_Direction > 0); });
}

void WheelChairIdlePlacementModel::PassInertionDif(float speed) {
    auto& chair = dynamic_cast<WheelChairBehaviourModel&>(*GetParent());
    float forwards = speed * chair.GetInertionMax() * Time::Delta() / Time::PhysicsDelta; // units in this frame
    Run<ObjectFlip>([&forwards](ObjectFlip& flip) { forwards *= flip.IsFliped() ? 1.0f : -1.0f; });
    OptiMomentFactorAnimation& wheels = *chair.GetInertionAnimation();
    float turns = wheels.GetF() + forwards * chair.GetInerionAnimationSpeed();
    wheels.SetF(turns - std::floor(turns));
}

COMPONENTS(WheelChairBehaviourModel)

} // namespace hospital
