#include "game/abilities/ropes/move_back_placement_models.h"

#include "engine/basics/time.h"
#include "game/abilities/ropes/verlet_behaviour_models.h"
#include "game/abilities/ropes/verlet_system.h"
#include "game/world/objects/post_drag_resolver.h"
#include "library/core/geometry/vectors.h"
#include "library/core/motion/tween_entities.h"

namespace game {

namespace {

constexpr float HomeUnitsPerSecond = 7, FormUnitsPerSecond = 4;
constexpr float FormToleranceUnits = 0.1f; // a point this near its place jumps there

void PlayBackSound(MoveBackVerletDynamicBehaviourModel& model) { model.PlaySounds(); }

} // namespace

MoveBackVerletDynamicBackPlacementModel::MoveBackVerletDynamicBackPlacementModel() {
    m_PostDragResolver = std::make_shared<PostDragResolver>();
}

void MoveBackVerletDynamicBackPlacementModel::Construct() {
    SceneObject& tool = GetTransform();
    tool.SetParent(&ParentAs<MoveBackVerletDynamicBehaviourModel>().GetTransformOriginalParent());
    Vectors::SetLocalPositionZet(tool, 0);
    float seconds = tool.LocalPosition().Length() / HomeUnitsPerSecond;
    TweenAdaptive::Begin(tool)
        .Stop()
        .New<LocalPositionTA>()
        .Set({}, seconds)
        .Next()
        .New<LocalRotationTA>()
        .Set({}, seconds)
        .Next()
        .New<LocalScaleTA>()
        .Set(Vector3::One(), seconds)
        .Next()
        .FinishMethod(WhileCurrent(&MoveBackVerletDynamicBackPlacementModel::FinishMove))
        .Go();
}

void MoveBackVerletDynamicBackPlacementModel::FinishMove() { Run<MoveBackVerletDynamicBehaviourModel>(PlayBackSound); }

void MoveBackTakeFormBackPlacementModel::FinishMove() { m_Parent->CreatePlacementModel("TakeForm", ""); }

void MoveBackTakeFormPlacementModel::Construct() {
    ParentAs<MoveBackTakeFormVerletDynamicBehaviourModel>().GetSystem().SetEnabled(false);
    SetProcessing(true);
}

void MoveBackTakeFormPlacementModel::FrameStep() {
    auto& model = ParentAs<MoveBackTakeFormVerletDynamicBehaviourModel>();
    const auto &idle = model.GetIdleSystemRoot().Children(), &rope = model.GetVerletSystemRoot().Children();
    bool complete = true;
    for (size_t i = 0; i < std::min(idle.size(), rope.size()); i++) {
        Vector3 target = idle[i]->Position();
        Vector3 moved = MoveTowards(SetZet(rope[i]->Position(), target.z), target, FormUnitsPerSecond * Time::Delta());
        bool arrived = Distance(moved, target) <= FormToleranceUnits;
        rope[i]->SetPosition(arrived ? target : moved);
        complete &= arrived;
    }
    if (complete) FinishMove();
}

void MoveBackTakeFormPlacementModel::FinishMove() {
    Run<MoveBackVerletDynamicBehaviourModel>(PlayBackSound);
    m_Parent->CreatePlacementModel("", "");
}

void MoveBackTakeFormPlacementModel::Destruct() {
    PlacementModelBase::Destruct();
    SetProcessing(false);
}

} // namespace game
