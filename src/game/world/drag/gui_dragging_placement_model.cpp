#include "game/world/drag/gui_dragging_placement_model.h"

#include "engine/basics/time.h"
#include "game/world/camera/camera_controll.h"
#include "game/world/drag/click_drag_interactable_object.h"
#include "game/world/objects/behaviour_model_base.h"
#include "game/world/objects/object_pick_drop.h"
#include "game/world/placement/gravity_placement_model.h"
#include "game/world/selection/character_selection.h"
#include "game/world/selection/object_to_gui.h"
#include "game/world/selection/selector_placement_model.h"
#include "game/world/snap/snapper.h"
#include "game/world/snap/snapper_holder.h"
#include "library/core/motion/tween_entities.h"

namespace game {

namespace {

constexpr float ResizeSeconds = 0.3f;
constexpr float BarScrollEdge = 0.15f; // of the screen's width
constexpr float BarScrollSpeed = 4;    // units a second, with the finger at the very edge

} // namespace

void InputObjForGUIDraggingPlacementModel::Construct() {
    StandardDraggingPlacementModel::Construct();
    if (ObjectToGUIBase* look = GetGuiComponent(); look && CharacterSelection::Instance->IsObjectInGui(*look))
        MoveToGui();
}

void InputObjForGUIDraggingPlacementModel::InputActionDown(Vector2 worldPos, int index) {
    StandardDraggingPlacementModel::InputActionDown(worldPos, index);
    RefreshActionAnimation();
}

void InputObjForGUIDraggingPlacementModel::InputActionStay(Vector2 worldPos) {
    StandardDraggingPlacementModel::InputActionStay(worldPos);
    StayCheckGui(worldPos);
}

void InputObjForGUIDraggingPlacementModel::InputActionUp(Vector2 worldPos) {
    StandardDraggingPlacementModel::InputActionUp(worldPos);
    ReleaseCheckGui();
}

void InputObjForGUIDraggingPlacementModel::InstantFinalization() {
    if (m_InGui) MoveToGame();
    StandardDraggingPlacementModel::InstantFinalization();
}

ObjectToGUIBase* InputObjForGUIDraggingPlacementModel::GetGuiComponent() const {
    return m_Parent && CharacterSelection::Instance ? m_Parent->Get<ObjectToGUIBase>() : nullptr;
}

void InputObjForGUIDraggingPlacementModel::StayCheckGui(Vector2 worldPos) {
    if (m_Destructed || !GetGuiComponent()) return;
    bool inArea = CameraControll::Instance->IsInSelectorArea(worldPos);
    InGuiStatus status = inArea ? InGuiStatus::InGuiArea : InGuiStatus::InGame;
    if (std::exchange(m_InGuiArea, status) == status) return;
    if (inArea && !m_InGui)
        MoveToGui();
    else if (!inArea && m_InGui)
        MoveToGame();
    else if (inArea)
        CharacterSelection::Instance->ActionStay(worldPos);
}

// An object taken from its slot is listed already. It needs the bar's look all the same: it has just got its bodies
// back, and would snap into a seat behind the bar.
void InputObjForGUIDraggingPlacementModel::MoveToGui() {
    ObjectToGUIBase* look = GetGuiComponent();
    if (!look) return;
    m_InGui = true;
    m_WayBack = nullptr; // from now on it belongs to the bar
    CharacterSelection::Instance->MoveObjectToGui(*look, false);
    ChangeLook(look->GetSelectionScale(true), false);
}

void InputObjForGUIDraggingPlacementModel::MoveToGame() {
    m_InGui = false;
    ObjectToGUIBase* look = GetGuiComponent();
    if (look && CharacterSelection::Instance->MoveObjectToGame(*look, GetTransform().Position()))
        ChangeLook(Vector3::One(), true);
}

void InputObjForGUIDraggingPlacementModel::ChangeLook(Vector3 scale, bool hasBodies) {
    TweenAdaptive::Begin(GetTransform())
        .New<LocalScaleTA>()
        .Set(scale, ResizeSeconds)
        .Next()
        .FinishMethod(WhenTweensFinish())
        .Go();
    SelectorPlacementModel::EnableBodies(GetTransform(), hasBodies);
}

void InputObjForGUIDraggingPlacementModel::ReleaseCheckGui() {
    if (!m_InGui || !GetGuiComponent()) return;
    Run<BehaviourModelBase>([](BehaviourModelBase& model) { model.CreatePlacementModel("Selector", ""); });
    CharacterSelection::Instance->RefreshGuiCharacterPositions(false);
}

void InputObjForGUIDraggingPlacementModel::MoveCamera(Vector2 worldPos) {
    if (!m_InGui) return StandardDraggingPlacementModel::MoveCamera(worldPos);
    float x = CameraControll::Instance->WorldToViewportPoint(worldPos).x;
    float intoEdge = x - std::clamp(x, BarScrollEdge, 1 - BarScrollEdge); // negative on the left
    if (intoEdge == 0) return;
    CharacterSelection& bar = *CharacterSelection::Instance;
    bar.WindowDisplace(bar.GetWindowPosition() + intoEdge / BarScrollEdge * BarScrollSpeed * Time::Delta(), true);
}

void InputClickDragPlacementModel::InputActionDown(Vector2 worldPos, int index) {
    m_Time = Time::Now();
    m_Down = true;
    m_LastPosition = worldPos;
    Ref<SnapperHolder> holder;
    Run<Snapper>([&holder](Snapper& snapper) { holder = snapper.GetSnapperHolder(); });
    Run<IHeld>([this](IHeld& one) {
        if (Action<> back = one.WayBack()) m_WayBack = back;
    });
    NotifyDown(worldPos, index);
    if (!m_Destructed) DragStart(worldPos);
    if (holder) holder->ObjectLeft(); // ActionDown released the object while it was still in its spot
}

void InputClickDragPlacementModel::DragStart(Vector3 worldPos) {
    Lift();
    m_StartDragPosition = worldPos.XY();
    Run<ObjectPickDrop>([](ObjectPickDrop& hand) { hand.OnPick(); });
    RegisterInputDragging();
}

void InputClickDragPlacementModel::InputActionStay(Vector2 worldPos) {
    StayCheckGui(worldPos);
    Drag(worldPos);
}

void InputClickDragPlacementModel::Drag(Vector3 worldPos) {
    StandardDraggingPlacementModel::InputActionStay(worldPos.XY());
}

void InputClickDragPlacementModel::InputActionUp(Vector2 worldPos) {
    m_Down = false;
    bool isTap = IsOnlyTouched() && ClickDragInteractableObject::IsTap(m_Time);
    if (isTap) Click(worldPos);
    if (isTap && !m_InGui && !m_WayBack) { // the unmount would lock the object, and keep it out of its slot
        auto where = std::make_shared<StandardForcedUnmountPlacementModelParams>(m_Parent->Host().Position());
        Run<BehaviourModelBase>([&where](BehaviourModelBase& model) {
            model.UnLockForced();
            model.CreatePlacementModel("UnMountForced", "", where);
        });
    }
    DragStop(worldPos);
    if (!m_Destructed) DragFinished();
    NotifyUp(worldPos);
    if (!isTap) ResolveOffers(); // a tapped object goes nowhere else
    if (isTap && m_WayBack) m_WayBack();
    ReleaseCheckGui();
}

} // namespace game
