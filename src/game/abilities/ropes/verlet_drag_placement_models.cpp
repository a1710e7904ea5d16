/*
 * Drags rope tools while keeping a test point of theirs within reach of an origin. InputActionDown
 * records where the finger and the object start, and each ProcessMovement first places the object
 * freely and then lets LimitByDistance pull it back. The plain model adds up finger movements,
 * whereas the model for returning tools works out the position afresh from the start of the drag.
 * Construct prepares the tool, and for cords that take form it also starts the simulation.
 */
#include "game/abilities/ropes/verlet_drag_placement_models.h"

#include "engine/basics/time.h"
#include "game/abilities/ropes/verlet_behaviour_models.h"
#include "game/abilities/ropes/verlet_system.h"
#include "library/core/motion/tween_entities.h"

namespace game {

namespace {

constexpr float SettleSeconds = 0.5f; // to the rotation and scale that a tool has at home
constexpr float OffsetUnitsPerSecond = 2;

} // namespace

void VerletDraggingPlacementModel::Construct() { m_Parent->LockBySession(Session()); }

void VerletDraggingPlacementModel::InputActionDown(Vector2 worldPos, int index) {
    m_Down = true;
    // m_LastFinger has to start at the press, or the first movement would shift the object by the
    // finger's distance from an older position.
    m_StartDragPosition = m_LastPosition = m_LastFinger = worldPos;
    m_StartDragObjectPosition = GetTransform().Position().XY();
    RememberWayBack();
    NotifyDown(worldPos, index);
}

// Moves the object by what the finger moved since the last call. Movement that the limit cuts off
// is forgotten: if the finger goes 3 units too far and then comes back by 1, the object comes back
// by 1 at once.
void VerletDraggingPlacementModel::ProcessMovement(Vector3 mousePosition, bool) {
    Vector2 finger = mousePosition.XY();
    GetTransform().SetPosition(GetTransform().Position() + (finger - std::exchange(m_LastFinger, finger)));
    LimitByDistance();
}

// The whole object shifts by what the test point lacks. With a reach of 5 and the test point 7
// from the origin, it moves 2 towards the origin. Without reach parameters, the drag is unlimited.
void VerletDraggingPlacementModel::LimitByDistance() {
    auto* reach = dynamic_cast<VerletDraggingPlacementModelParams*>(m_CtrParameters.get());
    if (!reach) return;
    Vector2 test = reach->m_Test->Position().XY();
    GetTransform().SetPosition(GetTransform().Position() + (WithinReach(test) - test));
}

void VerletDraggingPlacementModel::MoveCamera(Vector2 worldPos) {
    StandardDraggingPlacementModel::MoveCamera(WithinReach(worldPos));
}

// Steps from the origin towards the point by at most the reach, so a point that is nearer than
// that comes back unchanged.
Vector2 VerletDraggingPlacementModel::WithinReach(Vector2 point) const {
    auto* reach = dynamic_cast<VerletDraggingPlacementModelParams*>(m_CtrParameters.get());
    return reach ? MoveTowards(reach->m_Origin->Position().XY(), point, reach->m_Distance) : point;
}

void MoveBackVerletDynamicDragPlacementModel::Construct() {
    VerletDraggingPlacementModel::Construct();
    // The drag parent stays empty: it only reserves a depth among the dragged objects.
    m_DragParent = CreateDragParent("Verlet" + std::to_string(HashCode()));
    // The tweens below work on local values, so the tool must already be under its home parent for
    // them to end in the pose it has at home.
    GetTransform().SetParent(&ParentAs<MoveBackVerletDynamicBehaviourModel>().GetTransformOriginalParent());
    TweenAdaptive::Begin(GetTransform())
        .Stop()
        .New<LocalRotationTA>()
        .Set({}, SettleSeconds)
        .Next()
        .New<LocalScaleTA>()
        .Set(Vector3::One(), SettleSeconds)
        .Next()
        .Go();
}

// Because the position follows from the finger's total movement, a tool stopped by the limit stays
// there until the finger is back within reach. The offset grows gradually, at 2 units per second:
// an offset 1 unit long takes half a second.
void MoveBackVerletDynamicDragPlacementModel::ProcessMovement(Vector3 mousePosition, bool) {
    Vector2 offset = ParentAs<MoveBackVerletDynamicBehaviourModel>().GetOffset();
    m_CurOffset = MoveTowards(m_CurOffset, offset, OffsetUnitsPerSecond * Time::Delta());
    Vector2 asGrabbed = mousePosition.XY() + m_StartDragObjectPosition - m_StartDragPosition;
    GetTransform().SetPosition({asGrabbed + m_CurOffset, m_DragParent->Position().z});
    LimitByDistance();
}

void MoveBackTakeFormDragPlacementModel::Construct() {
    MoveBackVerletDynamicDragPlacementModel::Construct();
    VerletSystem& system = ParentAs<MoveBackTakeFormVerletDynamicBehaviourModel>().GetSystem();
    // The atoms take over the places of their hosts before the simulation starts. In the other
    // order, a step could run from the positions they had when the cord was last simulated.
    system.ResetAtoms();
    system.SetEnabled(true);
}

} // namespace game
