/*
 * Decides which placement model takes over at each stage of a rope tool's handling: the press, the
 * end of a drag, mounting, snapping and taking form. Each class's CreationStep first runs that of
 * its parent class, so its own entries come after the inherited ones under the same names. The
 * reach of a drag travels as control parameters, which the drag model reads back on each movement.
 */
#include "game/abilities/ropes/verlet_behaviour_models.h"

#include "game/abilities/ropes/move_back_placement_models.h"
#include "game/abilities/ropes/verlet_drag_placement_models.h"
#include "game/abilities/ropes/verlet_system.h"
#include "game/world/placement/snap_placement_model.h"

namespace game {

FIELDS(VerletDynamicBehaviourModel, StandardStaticBehaviourModel, m_DistanceTestOrigin, m_DistanceTestTransform,
       m_Distance)
FIELDS(MoveBackVerletDynamicBehaviourModel, VerletDynamicBehaviourModel, m_OriginalParent, m_BackSoundPlayer, m_Offset)
FIELDS(MoveBackTakeFormVerletDynamicBehaviourModel, MoveBackVerletDynamicBehaviourModel, m_IdleSystemRoot,
       m_VerletSystemRoot, m_System)

void VerletDynamicBehaviourModel::CreationStep() {
    Add("InputDown", Creates<VerletDraggingPlacementModel>(), ReachFrom(m_DistanceTestOrigin));
}

// Just the origin varies between callers: a plain handle measures from where the rope is fixed, a
// tool that returns from its home. The tested point and the distance come from the fields in both
// cases.
PlacementParamsPtr VerletDynamicBehaviourModel::ReachFrom(Ref<SceneObject> origin) const {
    return std::make_shared<VerletDraggingPlacementModelParams>(origin, m_DistanceTestTransform, m_Distance);
}

void MoveBackVerletDynamicBehaviourModel::CreationStep() {
    VerletDynamicBehaviourModel::CreationStep();
    Add("InputDown", Creates<MoveBackVerletDynamicDragPlacementModel>(), ReachFrom(m_OriginalParent));
    Add("PostDrag", Creates<MoveBackVerletDynamicBackPlacementModel>());
    Add("Mount", Creates<StandardMountPlacementModel>());
    Add("Snap", Creates<StandardSnapPlacementModel>());
    Add("UnMountForced", Creates<MoveBackVerletDynamicBackPlacementModel>());
}

void MoveBackTakeFormVerletDynamicBehaviourModel::CreationStep() {
    MoveBackVerletDynamicBehaviourModel::CreationStep();
    Add("InputDown", Creates<MoveBackTakeFormDragPlacementModel>());
    Add("PostDrag", Creates<MoveBackTakeFormBackPlacementModel>());
    Add("TakeForm", Creates<MoveBackTakeFormPlacementModel>());
}

VerletSystem& MoveBackTakeFormVerletDynamicBehaviourModel::GetSystem() const { return *m_System; }

// Disables the system first, so that the simulation doesn't compete for the hosts that are placed
// here. Parts are paired by index up to the shorter list: with 5 marks and 7 rope parts, the last
// two parts stay where they are. The atoms aren't told of the move; the next drag calls ResetAtoms
// for that.
void MoveBackTakeFormVerletDynamicBehaviourModel::TakeFormAtOnce() {
    m_System->SetEnabled(false);
    const auto &idle = m_IdleSystemRoot->Children(), &rope = m_VerletSystemRoot->Children();
    for (size_t i = 0; i < std::min(idle.size(), rope.size()); i++) rope[i]->SetPosition(idle[i]->Position());
}

COMPONENTS(VerletDynamicBehaviourModel, MoveBackVerletDynamicBehaviourModel,
           MoveBackTakeFormVerletDynamicBehaviourModel)

} // namespace game
