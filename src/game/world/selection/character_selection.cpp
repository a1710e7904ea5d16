/*
 * Keeps a row of objects in a bar that slides in and out, scrolls sideways and is saved with the
 * game. Objects are ordered by their world x, and each layout hands their slots to their placement
 * models, which do the moving. Scrolling shifts the host itself: callers set a window position,
 * and the host follows it at a limited speed. A closed bar's host is inactive, so work on its
 * objects has to run between PreAction and PostAction, which wake it out of view and put it back.
 */
#include "game/world/selection/character_selection.h"

#include "engine/basics/time.h"
#include "engine/window/screen.h"
#include "game/base/frame/guarded.h"
#include "game/world/buttons/game_buttons_animator.h"
#include "game/world/camera/camera_controll.h"
#include "game/world/camera/camera_parent_selector_mover.h"
#include "game/world/objects/behaviour_model_base.h"
#include "game/world/objects/object_base.h"
#include "game/world/physics/physics_body.h"
#include "game/world/registry/object_registries.h"
#include "game/world/selection/object_to_gui.h"
#include "game/world/selection/selection_background.h"
#include "game/world/selection/selector_placement_model.h"
#include "library/core/motion/tween_entities.h"

#include <algorithm>
#include <cmath>

namespace game {

namespace {

constexpr float Margin = CharacterSelectionRefactorConstant::PrePostWidth;
const Vector3 RowCentre{6, -1.75f, -1}; // local, of the unscrolled bar: the objects stand on this line
constexpr float SlotDepth = 0.15f;      // units from one object to the next, while there is room
constexpr float RowDepth = 18;          // units, up to what a finger carries
constexpr float OutOfView = 1000;       // local y
constexpr int DeferredFrames = 3;       // lets the objects finish what a save or a load has started
constexpr float FollowSpeed = 30;       // units a second
constexpr float ReturnSpeed = 4;        // units a second, from beyond the row's end
constexpr float InertiaKept = 0.77f;    // from one physics step to the next
constexpr float MinInertia = 0.001f;    // units a frame

template <class F>
void ForEachCameraShifter(F&& f) {
    if (CameraControll::Instance) CameraControll::Instance->Run<CameraParentSelectorMover>(f);
}

// Models already of this type are left alone, so calling this twice doesn't create a second
// placement model.
void EnterSelectorModel(ObjectToGUIBase& object) {
    object.Run<BehaviourModelBase>([](BehaviourModelBase& model) {
        if (model.GetCurModelType() != "Selector") model.CreatePlacementModel("Selector", "");
    });
}

} // namespace

FIELDS(CharacterSelection, InteractableObject, m_From, m_To, m_DynamicRows, m_OpenAudio)

void CharacterSelection::FirstFrameStep() {
    m_InitialWindowPosition = {Host().LocalPosition().x, m_From, 0};
    Host().SetLocalPosition(m_InitialWindowPosition);
    for (Ref<DynamicCharacterSelectionBackground> row : m_DynamicRows) row->ToggleDynamicBG();
}

// ---- opening and closing

void CharacterSelection::TogglePanel() {
    m_Opened = !m_Opened;
    TweenPanel(m_Opened);
    // The objects jump to their slots, so that the bar rises with its row already in order.
    if (m_Opened) RefreshGuiCharacterPositions(true);
    if (GameButtonsAnimator::Instance) GameButtonsAnimator::Instance->SetSelectionOpen(m_Opened, false);
    ForEachCameraShifter([this](CameraParentSelectorMover& shifter) { shifter.TweenMainCamera(m_Opened); });
}

void CharacterSelection::ClosePanel() {
    if (m_Opened) TogglePanel();
}

void CharacterSelection::TweenPanel(bool open) {
    // A deactivation still pending from an earlier close would otherwise switch off the bar that
    // is now opening.
    StopMoving();
    EnableBodies(open);
    // A closing bar stays active until its tween has finished, so that it is seen sliding down.
    if (open) SetPanelActive(true, false);
    m_Opening = open;
    Vector3 target = Host().LocalPosition();
    target.y = open ? m_To : m_From;
    TweenAdaptive::Begin(Host())
        .New<LocalPositionTA>()
        .Set(target, open ? 0.2f : 0.1f)
        .SmoothIn(open ? 13 : 10)
        .SmoothOut(0.03f)
        .Next()
        .FinishMethod([this, open] {
            m_Opening = false;
            if (!open) Host().SetActive(false);
        })
        .Go();
    m_OpenAudio.Play(&Host());
}

void CharacterSelection::StopMoving() {
    m_DeferredActivation.Stop();
    TweenAdaptive::Begin(Host()).Stop();
    m_Opening = false;
}

void CharacterSelection::EnableBodies(bool enabled) {
    Run<PhysicsBody>([&](PhysicsBody& body) { body.EnableBy(enabled, std::to_string(HashCode())); });
}

void CharacterSelection::TweenPanelInstant(bool open) {
    StopMoving();
    // Opening takes effect at once, while closing leaves the host active for a few more frames.
    SetPanelActive(open, !open);
    EnableBodies(open);
    Host().SetLocalPosition({Host().LocalPosition().x, m_InitialWindowPosition.y, m_InitialWindowPosition.z});
}

void CharacterSelection::SetPanelActive(bool active, bool deferred) {
    // Dropping the pending routine makes the latest request win.
    m_DeferredActivation.Stop();
    if (deferred)
        m_DeferredActivation = StartRoutine(SetActiveLater(active));
    else
        Host().SetActive(active);
}

Routine CharacterSelection::SetActiveLater(bool active) {
    for (int frame = 0; frame < DeferredFrames; frame++) co_yield EndOfFrame;
    Host().SetActive(active);
}

void CharacterSelection::PreAction() {
    // The objects of an open bar are active already, so there is nothing to prepare.
    if (m_Opened) return;
    StopMoving(); // a closing tween would carry the bar down across the screen
    SetPanelActive(true, false);
    Vector3 place = Host().LocalPosition();
    Host().SetLocalPosition({place.x, OutOfView, place.z});
}

void CharacterSelection::PostAction(bool saving) {
    // A save leaves an open bar as it is, since PreAction hasn't touched it. In the other cases
    // the bar ends up closed.
    if (!saving || !m_Opened) TweenPanelInstant(false);
}

// ---- the row

const Refs<ObjectToGUIBase>& CharacterSelection::GetGUIObjects() {
    // Destroyed objects are dropped first, because callers use the entries without testing them.
    m_ObjectsInGui.RemoveDead();
    return m_ObjectsInGui;
}

bool CharacterSelection::IsObjectInGui(ObjectToGUIBase& o) { return GetGUIObjects().Contains(&o); }

bool CharacterSelection::MoveObjectToGui(ObjectToGUIBase& o, bool fast) {
    if (IsObjectInGui(o)) return false;
    m_ObjectsInGui.push_back(&o);
    m_Dirty = true;
    RefreshGuiCharacterPositions(fast);
    return true;
}

bool CharacterSelection::MoveObjectToGame(ObjectToGUIBase& o, Vector3) {
    if (!m_ObjectsInGui.Remove(&o)) return false;
    RefreshGuiCharacterPositions(false);
    m_Dirty = false;
    return true;
}

// The order matters: the host is woken first, the model must exist before the layout looks for it,
// and the position must be set before the row is sorted by it.
void CharacterSelection::Stow(ObjectToGUIBase& o, Vector3 from) {
    PreAction();
    EnterSelectorModel(o);
    o.Host().SetPosition(from);
    MoveObjectToGui(o, true);
    // With an open bar, PostAction(false) would close it.
    if (!m_Opened) PostAction(false);
}

void CharacterSelection::RefreshGuiCharacterPositions(bool fast) {
    ReorderCharacterQueue();
    CalcGuiCharacterPositionsToPlacementModel();
    if (fast) RunChilds<BehaviourModelBase>([](BehaviourModelBase& model) { model.InstantFinalization(); });
}

// Returns true only if the order has changed, which lets FrameStep call it in every frame. An
// object carried past its neighbour thus changes slots with it. The stable sort keeps the order of
// objects at the same x.
bool CharacterSelection::ReorderCharacterQueue() {
    auto worldX = [](const Ref<ObjectToGUIBase>& object) { return object->Host().Position().x; };
    if (std::ranges::is_sorted(GetGUIObjects(), {}, worldX)) return false;
    std::vector<Ref<ObjectToGUIBase>> sorted(m_ObjectsInGui.begin(), m_ObjectsInGui.end());
    std::ranges::stable_sort(sorted, {}, worldX);
    m_ObjectsInGui.clear();
    for (const Ref<ObjectToGUIBase>& object : sorted) m_ObjectsInGui.push_back(object);
    return true;
}

void CharacterSelection::CalcGuiCharacterPositionsToPlacementModel() {
    // Widths of 1.5, 2 and 2.5 make 6.8 with the margins. On a screen 10 wide, left is 6 - 3.4 +
    // 0.4 = 3, and the first object is centred at 3.75. A row wider than the screen starts at the
    // screen's left edge plus the margin.
    float left = RowCentre.x - std::min(GetScreenWidth(), GetObjectsWidth()) / 2 + Margin; // centres a short row
    // Up to 120 objects get the full 0.15 each; 200 get 18 / 200 = 0.09. The max avoids a division
    // by zero in an empty row.
    float count = static_cast<float>(m_ObjectsInGui.size()),
          step = std::min(SlotDepth, RowDepth / std::max(count, 1.0f));
    // Depth grows from left to right: ten objects run from -2.5 to -1.15.
    float depth = RowCentre.z - step * count;
    for (Ref<ObjectToGUIBase> object : m_ObjectsInGui) {
        Guarded([&] {
            float width = object->GetSelectionWidth();
            left += width;
            if (auto* model = SelectorPlacementModel::Of(object->Host()))
                model->SetPosition(Vector3(left - width / 2, RowCentre.y, depth) + object->GetSelectionCenter());
        });
        depth += step;
    }
}

float CharacterSelection::GetScreenWidth() const {
    if (!CameraControll::Instance) return 0;
    // Twice the orthographic size is the height of the view, and the aspect ratio turns it into a
    // width: size 5 at 1920 by 1080 gives about 17.8 units.
    return 2 * CameraControll::Instance->GetInitialOrthoSize() * Screen::Size().x / Screen::Size().y;
}

float CharacterSelection::GetObjectsWidth() {
    float width = 2 * Margin;
    for (Ref<ObjectToGUIBase> object : GetGUIObjects()) width += object->GetSelectionWidth();
    return width;
}

// ---- scrolling

void CharacterSelection::WindowDisplace(float pos, bool drag) {
    if (!m_Opened) return; // a finger can stay on the bar while another one closes it
    // Old minus new, so scrolling towards the right end gives a negative value. It is taken from
    // the requested position, before the limits apply.
    m_LastDisplace = m_WindowPosition - pos;
    // The lower limit is applied last, because a row shorter than the screen makes the upper one
    // negative: 6.8 - 10 gives -3.2, which becomes 0.
    m_WindowPosition = std::max(drag ? std::min(pos, GetObjectsWidth() - GetScreenWidth()) : pos, 0.0f);
    // The tween and the scrolling would both set the host's position.
    if (m_Opening) StopMoving();
    FollowWindowPosition();
    m_Displacing = true;
}

void CharacterSelection::FollowWindowPosition() {
    // The target includes the open height, so following it also completes an opening that was cut
    // short.
    Vector3 target{m_InitialWindowPosition.x - m_WindowPosition, m_To, m_InitialWindowPosition.z};
    if (Host().LocalPosition() != target)
        Host().SetLocalPosition(MoveTowards(Host().LocalPosition(), target, FollowSpeed * Time::Delta()));
}

// This also lowers the bar to its closed height, not just back to its left end.
void CharacterSelection::ResetWindowPosition() {
    m_WindowPosition = m_LastDisplace = 0;
    Host().SetLocalPosition(m_InitialWindowPosition);
}

// After ten steps about 7% of the speed is left.
void CharacterSelection::PhysicsStep() { m_LastDisplace *= InertiaKept; }

void CharacterSelection::FrameStep() {
    if (!m_Opened) return;
    if (m_Dirty || ReorderCharacterQueue()) RefreshGuiCharacterPositions(false);

    float end = std::max(GetObjectsWidth() - GetScreenWidth(), 0.0f);
    // The row can become shorter than the scrolled distance when an object leaves it. Without
    // `drag` the position isn't cut to the end at once but glides there, and the inertia below is
    // skipped in that frame.
    if (m_WindowPosition > end) WindowDisplace(MoveTowards(m_WindowPosition, end, ReturnSpeed * Time::Delta()), false);
    // Subtracting continues in the same direction: -0.5 moves the position from 3 to 3.5.
    // WindowDisplace then stores -0.5 again, so only PhysicsStep slows it down.
    if (!m_Displacing && std::abs(m_LastDisplace) > MinInertia) WindowDisplace(m_WindowPosition - m_LastDisplace, true);
    if (!m_Displacing && !m_Opening) FollowWindowPosition(); // a short touch has stopped the opening tween halfway
    m_Displacing = false;
}

void CharacterSelection::ActionDown(Vector3 mousePosition, int index) {
    // A row that fits on the screen has nothing to scroll.
    if (GetObjectsWidth() > GetScreenWidth()) InteractableObject::ActionDown(mousePosition, index);
}

void CharacterSelection::ActionStay(Vector3 mousePosition) {
    if (m_Pressed) InteractableObject::ActionStay(mousePosition);
}

void CharacterSelection::ActionUp(Vector3 mousePosition) {
    if (!m_Pressed) return;
    m_LastDisplace = 0;
    InteractableObject::ActionUp(mousePosition);
}

// ---- rewards

void CharacterSelection::UpdateSpawnedRewardsMask(const ListContainer& list) {
    // The mask is rebuilt from zero, so rewards no longer listed lose their bit. Indexes 0 and 3
    // give 1 | 8 = 9; 33 shares its bit with 1, because RewardBit wraps at 32.
    _spawnedMask = 0;
    for (int32_t index : list.value) _spawnedMask |= RewardBit(index);
    PushItemTouchedEvent();
}

void CharacterSelection::UpdateTouchedRewardsMask(int index) {
    _touchedMask |= RewardBit(index);
    PushItemTouchedEvent();
}

// ---- saving

StatePtr CharacterSelection::GetState() {
    auto state = std::make_shared<CharacterSelectionMicroSaveData>();
    state->TouchedList = _touchedMask;
    state->WindowPosition = m_WindowPosition;
    // Objects without an ObjectBase have no id to be found by, so they aren't saved.
    for (Ref<ObjectToGUIBase> object : GetGUIObjects())
        if (auto* root = object->Get<ObjectBase>()) state->Characters.push_back(root->GetId());
    return state;
}

bool CharacterSelection::ApplyState(const StateMicroSaveData& data) {
    auto* state = dynamic_cast<const CharacterSelectionMicroSaveData*>(&data);
    if (!state) return false;
    _touchedMask = state->TouchedList;
    PushItemTouchedEvent();
    StartRoutine(Restore(state->Characters));
    return true;
}

// The ids are taken by value, because the coroutine resumes after ApplyState has returned, when
// the state may be gone.
Routine CharacterSelection::Restore(std::vector<std::string> ids) {
    co_yield EndOfFrame; // the objects get their own states after the bar
    m_ObjectsInGui.clear();
    auto* registry = RegisterManager::Module<AllObjectsRegistrator>();
    for (const std::string& id : ids) {
        Ref<ObjectBase> root = registry ? registry->GetObjectByKey(id) : nullptr;
        auto* object = root ? root->Get<ObjectToGUIBase>() : nullptr;
        // Ids that no longer lead to an object are skipped, and a repeated id is added once.
        if (!object || IsObjectInGui(*object)) continue;
        // Added directly, without a layout for each object; opening the bar lays out the row.
        m_ObjectsInGui.push_back(object);
        EnterSelectorModel(*object);
    }
    m_Opened = false;
    ForEachCameraShifter([](CameraParentSelectorMover& shifter) { shifter.TweenMainCameraInstant(false); });
    ResetWindowPosition();
    EnableBodies(false);
}

COMPONENTS(CharacterSelection)
RECORDS(CharacterSelectionMicroSaveData)

} // namespace game
