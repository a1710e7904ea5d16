#pragma once

#include "game/world/placement/inertion_behaviour_model.h"
#include "game/world/placement/inertion_placement_models.h"

namespace library {
class OptiMomentFactorAnimation;
}

namespace hospital {

// A wheelchair rolls on when it is flung, turning its wheels and facing the way it goes. Unflipped, it faces left.
class WheelChairBehaviourModel final : public StandardInertionDynamicBehaviourModel {
public:
    WheelChairBehaviourModel();
    OptiMomentFactorAnimation* GetInertionAnimation() const { return m_AnimCtrl.Get(); }
    float GetInerionAnimationSpeed() const { return m_AnimationSpeed; }
    void Fields(FieldList&) override;

private:
    Ref<OptiMomentFactorAnimation> m_AnimCtrl; // one forward turn of the wheels
    float m_AnimationSpeed = 0.3f;             // turns per unit rolled
};

class WheelChairIdlePlacementModel final : public StandardInertionIdlePlacementModel {
public:
    void PhysicsStep() override;
    void PassInertionDif(float speed) override;
};

} // namespace hospital
