#pragma once

#include "library/core/advanced_scene_behaviour.h"

namespace game {

class MoveBackVerletDynamicBehaviourModel;

// Takes the worn end of a cord off its wearer and sends it home when the wearer is carried out of the cord's reach,
// or put into the selection bar. Sits beside the end's Mount.
class MoveBackVerletDynamicDistanceUnmount final : public AdvancedSceneBehaviour {
public:
    void PhysicsStep() override;
    void Fields(FieldList&) override;

private:
    Ref<MoveBackVerletDynamicBehaviourModel> m_BehaviourModel;
};

} // namespace game
