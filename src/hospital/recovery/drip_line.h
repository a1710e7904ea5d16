#pragma once

#include "game/abilities/ropes/verlet_behaviour_models.h"

namespace game {
class Mount;
}

namespace hospital {

// Moves the cuff of a Drip. After a load, the line of a cuff that nobody wears takes its resting shape.
class DripMoveBackVerletDynamicBehaviourModel final : public MoveBackTakeFormVerletDynamicBehaviourModel,
                                                      public IPostLoad {
public:
    void PostLoad() override;
    void Fields(FieldList&) override;

private:
    Ref<Mount> m_Mount;
};

} // namespace hospital
