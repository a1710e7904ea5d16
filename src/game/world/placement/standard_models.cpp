#include "game/world/drag/gui_dragging_placement_model.h"
#include "game/world/objects/behaviour_model_base.h"
#include "game/world/placement/gravity_placement_model.h"
#include "game/world/placement/idle_placement_model.h"
#include "game/world/placement/leaving_placement_models.h"
#include "game/world/placement/snap_placement_model.h"
#include "game/world/placement/static_placement_models.h"
#include "game/world/selection/selector_placement_model.h"

namespace game {

// Returns the placement models of movable objects that don't define their own.
static std::shared_ptr<const BehaviourModelBase::Creators> DynamicModels() {
    static const auto models = std::make_shared<const BehaviourModelBase::Creators>(BehaviourModelBase::Creators{
        {"InputDown", Creates<InputObjForGUIDraggingPlacementModel>()},
        {"PostDrag", Creates<StandardGravityPlacementModel>()},
        {"UnMountForced", Creates<StandardForcedUnmountPlacementModel>()},
        {"Snap", Creates<StandardSnapPlacementModel>()},
        {"SnapJumpIn", Creates<StandardSnapJumpyInPlacementModel>()},
        {"Mount", Creates<StandardMountPlacementModel>()},
        {"IdleGround", Creates<StandardIdlePlacementModel>()},
        {"ShrinkDestroy", Creates<StandardMoveShrinkDestroyPlacementModel>()},
        {"MoveToZero", Creates<MoveToZeroPlacementModel>()},
        {"Selector", Creates<SelectorPlacementModel>()},
        {"IdleAfterSnap", Creates<StandardSittingModelBase>()},
        {"IdleAfterMount", Creates<StandardSittingModelBase>()},
    });
    return models;
}

static std::shared_ptr<const BehaviourModelBase::Creators> OnlyInput(PlacementCreator creator) {
    return std::make_shared<const BehaviourModelBase::Creators>(
        BehaviourModelBase::Creators{{"InputDown", std::move(creator)}});
}

StandardDynamicBehaviourModelBase::StandardDynamicBehaviourModelBase()
    : BehaviourModelBase(DynamicModels()) {}

StandardStaticBehaviourModel::StandardStaticBehaviourModel()
    : BehaviourModelBase([] {
        static const auto models = OnlyInput(Creates<StandardStaticByPassPlacementModel>());
        return models;
    }()) {}

StandardPassInputBehaviourModel::StandardPassInputBehaviourModel()
    : BehaviourModelBase([] {
        static const auto models = OnlyInput(Creates<StandardPassInputPlacementModel>());
        return models;
    }()) {}

StandardClickDragDynamicBehaviourModel::StandardClickDragDynamicBehaviourModel() {
    Add("InputDown", Creates<InputClickDragPlacementModel>());
}

} // namespace game
