#include "game/things/drag/gui_dragging_placement_model.h"

#include "engine/loop/time.h"
#include "game/things/drag/click_drag_interactable_object.h"
#include "game/things/objects/behaviour_model_base.h"
#include "game/things/objects/object_pick_drop.h"
#include "game/things/placement/gravity_placement_model.h"
#include "game/things/snap/snapper.h"
#include "game/things/snap/snapper_holder.h"

namespace game {

void InputObjForGUIDraggingPlacementModel::InputActionDown(Vector2 worldPos, int index) {
    StandardDraggingPlacementModel::InputActionDown(worldPos, index);
    RefreshActionAnimation();
}

void InputClickDragPlacementModel::InputActionDown(Vector2 worldPos, int index) {
    m_Time = Time::Now();
    m_Down = true;
    m_LastPosition = worldPos;
    Ref<SnapperHolder> holder;
    Run<Snapper>([&holder](Snapper& snapper) { holder = snapper.GetSnapperHolder(); });
    TellDown(worldPos, index);
    if (!m_Destructed) DragStart(worldPos);
    if (holder) holder->CountAfterRelease(); // ActionDown released the object while it was still in its spot
}

void InputClickDragPlacementModel::DragStart(Vector3 worldPos) {
    Lift();
    m_StartDragPosition = worldPos.XY();
    Run<ObjectPickDrop>([](ObjectPickDrop& hand) { hand.OnPick(); });
    RegisterInputDragging();
}

void InputClickDragPlacementModel::InputActionStay(Vector2 worldPos) { Drag(worldPos); }

void InputClickDragPlacementModel::Drag(Vector3 worldPos) {
    StandardDraggingPlacementModel::InputActionStay(worldPos.XY());
}

void InputClickDragPlacementModel::InputActionUp(Vector2 worldPos) {
    m_Down = false;
    bool isTap = ClickDragInteractableObject::IsTap(m_Time);
    if (isTap) {
        Click(worldPos);
        auto where = std::make_shared<StandardForcedUnmountPlacementModelParams>(m_Parent->Host().Position());
        Run<BehaviourModelBase>([&where](BehaviourModelBase& model) {
            model.UnLockForced();
            model.CreatePlacementModel("UnMountForced", "", where);
        });
    }
    DragStop(worldPos);
    if (!m_Destructed) DragFinished();
    TellUp(worldPos);
    if (!isTap) ResolveOffers(); // what was tapped falls already, and no holder could take it
}

} // namespace game
