/*
 * Runs the common cycle of the vending machines: choose an item on the screen, dispense it at a
 * tap, and ignore input in between. m_Busy is the lock that both paths share. SetItem takes it and
 * the end of the hiding slide releases it; CreateObject takes it, and whoever extends CreateObject
 * must release it. The flap machine does so when its flap animation ends.
 */
#include "hospital/machines/vending_machine_base.h"

#include "engine/maths/random.h"
#include "engine/objects/component_class.h"
#include "game/abilities/supplies/object_instance_creator.h"
#include "game/world/objects/behaviour_model_base.h"
#include "game/world/objects/object_pick_drop.h"
#include "game/world/placement/gravity_placement_model.h"
#include "game/world/snap/snapper.h"
#include "game/world/snap/snapper_holder.h"
#include "library/core/motion/opti_two_state_animation.h"
#include "library/core/show_only.h"
#include "library/tweens/tweeners/transform_tweeners.h"

namespace hospital {
namespace {

constexpr float SlideSeconds = 0.5f;

} // namespace

FIELDS(VendingMachineBase, InteractableObject, m_AnimationController, m_SnapperHolder, m_ScreenItemsRoot, m_Creator,
       m_TweenDistance, m_XMin, m_XMax, m_ChangeSoundPlayer, m_DispenseSoundPlayer, m_ItemType, m_Busy)

void VendingMachineBase::ActionDown(Vector3 mousePosition, int index) {
    InteractableObject::ActionDown(mousePosition, index);
    if (!m_Busy) CreateObject();
}

bool VendingMachineBase::ApplyState(const StateMicroSaveData& data) {
    auto* state = dynamic_cast<const IntMicroSaveData*>(&data);
    if (!state) return false;
    m_ItemType = Wrapped(state->ValueI); // a save may stem from a machine with more items
    ShowSelectedChild(*m_ScreenItemsRoot);
    // Items that slid out still rest m_TweenDistance off the centre, and the selected one may be
    // among them.
    for (SceneObject* item : m_ScreenItemsRoot->Children()) item->SetLocalPosition({});
    return true;
}

void VendingMachineBase::CreateObject() {
    m_Busy = true;
    m_DispenseSoundPlayer.Play(&Host());
    DropObject(m_SnapperHolder->GetAnySnappedSnapper());
}

void VendingMachineBase::SetItem(int type) {
    // If one item slid both out and in, the second tween would replace the one whose end clears m_Busy.
    if (m_Busy || Wrapped(type) == m_ItemType) return;
    m_Busy = true;
    m_ChangeSoundPlayer.Play(&Host());
    int old = std::exchange(m_ItemType, Wrapped(type));
    // The direction comes from the unwrapped type. With 3 items, a step on from item 2 asks for 3:
    // it wraps to item 0, but 3 > 2 still slides the old item to the left and brings the new one
    // in from the right.
    HideCurrentItem(type > old, old);
    ShowNextItem(type < old, m_ItemType);
}

void VendingMachineBase::HideCurrentItem(bool toLeft, int itemType) {
    SceneObject& item = ScreenItem(itemType);
    Vector3 to{toLeft ? -m_TweenDistance : m_TweenDistance, 0, 0};
    // The tweener is on a descendant, so it doesn't outlive this component.
    TweenLocalPosition::Begin(
        item, SlideSeconds, item.LocalPosition(), to, [this, &item] { OnHideEnd(item); }, UITweener::Method::EaseInOut);
}

void VendingMachineBase::ShowNextItem(bool fromLeft, int itemType) {
    SceneObject& item = ScreenItem(itemType);
    Vector3 from{fromLeft ? -m_TweenDistance : m_TweenDistance, 0, 0};
    // Placed before it is activated, so that it doesn't appear in the centre first.
    item.SetLocalPosition(from);
    item.SetActive(true);
    TweenLocalPosition::Begin(
        item, SlideSeconds, from, Vector3{}, [this, &item] { OnShowEnd(item); }, UITweener::Method::EaseInOut);
}

void VendingMachineBase::OnHideEnd(SceneObject& item) {
    item.SetActive(false);
    // The hiding slide alone frees the machine; the showing slide starts with it and lasts as
    // long.
    m_Busy = false;
}

void VendingMachineBase::DropObject(Snapper* obj) {
    if (!obj) return;
    // The holder has to let go before the item gets a placement of its own.
    m_SnapperHolder->Release(*obj);
    Vector3 target = obj->Host().Position() + Vector3(RandomOffset(), 0, 0);
    obj->Run<BehaviourModelBase>([target](BehaviourModelBase& model) {
        model.UnLockForced();
        model.CreatePlacementModel("UnMountForced", "",
                                   std::make_shared<StandardForcedUnmountPlacementModelParams>(target));
    });
}

int VendingMachineBase::Wrapped(int type) const {
    int count = ItemCount();
    // With 5 items, -1 gives (-1 + 5) % 5 = 4, and 5 gives 0. The second % is for types that
    // aren't negative, which the addition lifts past the end. An empty screen gives 0 and avoids a
    // division by zero.
    return count == 0 ? 0 : (type % count + count) % count;
}

float VendingMachineBase::RandomOffset() const { return Random::Game().Between(m_XMin, m_XMax); }

void VendingMachineBase::ShowSelectedChild(const SceneObject& root) const { ShowOnlyChild(root, m_ItemType); }

void FlapVendingMachine::CreateObject() {
    // Comes first, because it pushes out the waiting item and so makes room in the holder.
    VendingMachineBase::CreateObject();
    if (Snapper* item = ExpectCreated<Snapper>(m_Creator->CreateObject(m_ItemType))) {
        Prepare(item->Host());
        m_SnapperHolder->FastSnap(*item);
    }
    // Plays even if no item was created, since the end of this animation is what clears m_Busy.
    m_AnimationController->PlayFromStart();
}

void FlapVendingMachine::PostLoad() {
    m_AnimationController->Play(true, true);
    m_AnimationController->SetAnimationEndMethod([this](bool) { OnFlapEnd(); });
}

void FlapVendingMachine::OnFlapEnd() {
    m_Busy = false;
    // The holder may be empty by now, if nothing was created or the item has left it.
    if (Snapper* item = m_SnapperHolder->GetAnySnappedSnapper())
        item->Run<ObjectPickDrop>([](ObjectPickDrop& feedback) { feedback.OnDrop(); });
}

COMPONENTS(MaskVendingMachine)

} // namespace hospital
