#pragma once

#include "game/world/objects/placement_model_base.h"

namespace game {

// Glides the tool of a MoveBackVerletDynamicBehaviourModel home, unless a snap or a mount is offered in the same
// release.
class MoveBackVerletDynamicBackPlacementModel : public PlacementModelBase {
public:
    MoveBackVerletDynamicBackPlacementModel();
    void Construct() override;
    virtual void FinishMove();
};

// Goes on to "TakeForm" at home.
class MoveBackTakeFormBackPlacementModel final : public MoveBackVerletDynamicBackPlacementModel {
public:
    void FinishMove() override;
};

// Stops the simulation of the tool's cord and glides the cord into its idle shape.
class MoveBackTakeFormPlacementModel final : public PlacementModelBase {
public:
    void Construct() override;
    void FrameStep() override;
    void Destruct() override;
    void FinishMove();
};

} // namespace game
