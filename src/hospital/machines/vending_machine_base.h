#pragma once

#include "game/world/objects/interactable_object.h"
#include "game/world/objects/save_hooks.h"
#include "services/sound/audio_player.h"

namespace library {
class OptiTwoStateAnimation;
}
namespace game {
class ObjectInstanceCreator;
class Snapper;
class SnapperHolder;
} // namespace game

namespace hospital {

// A machine that shows one of its items on a small screen, and dispenses it at a tap. While it is busy it ignores taps
// and its VendingMachineChangeButtons.
class VendingMachineBase : public InteractableObject {
public:
    void ActionDown(Vector3 mousePosition, int index) override;
    bool ApplyState(const StateMicroSaveData& data) override;
    StatePtr GetState() override { return std::make_shared<IntMicroSaveData>(m_ItemType); }
    void DisableStep() override { m_Busy = false; }

    // Begins a dispense: becomes busy and pushes out the item that is still waiting. Subclasses create the new one.
    virtual void CreateObject();
    // Selects an item, counting round at both ends.
    virtual void SetItem(int type);
    virtual int GetItemIndex() const { return m_ItemType; }
    void Fields(FieldList&) override;

protected:
    virtual void HideCurrentItem(bool toLeft, int itemType);
    virtual void ShowNextItem(bool fromLeft, int itemType);
    virtual void OnHideEnd(SceneObject& item);
    virtual void OnShowEnd(SceneObject& /*item*/) {}
    // Lets a held item fall, a little to one side. Accepts null.
    virtual void DropObject(Snapper* obj);

    int ItemCount() const { return static_cast<int>(m_ScreenItemsRoot->Children().size()); }
    int Wrapped(int type) const;
    SceneObject& ScreenItem(int type) const { return *m_ScreenItemsRoot->Child(static_cast<size_t>(type)); }
    float RandomOffset() const;
    // Activates the child of `root` that has the selected item's index, and deactivates the others.
    void ShowSelectedChild(const SceneObject& root) const;

    Ref<OptiTwoStateAnimation> m_AnimationController; // the flap or slot; on when open
    Ref<SnapperHolder> m_SnapperHolder;               // where a dispensed item waits
    Ref<SceneObject> m_ScreenItemsRoot;               // child i shows the creator's template i
    Ref<ObjectInstanceCreator> m_Creator;
    float m_TweenDistance = 1.5f;        // how far screen items slide
    float m_XMin = -0.2f, m_XMax = 0.2f; // the range of a dropped or new item's sideways offset
    AudioPlayer m_ChangeSoundPlayer, m_DispenseSoundPlayer;
    int32_t m_ItemType = 0;
    bool m_Busy = false;
};

// A vending machine whose item appears behind a flap and waits there to be taken.
class FlapVendingMachine : public VendingMachineBase, public IPostLoad {
public:
    void CreateObject() override;
    void PostLoad() override;

protected:
    // Called with a new item before it goes into the holder.
    virtual void Prepare(SceneObject& /*item*/) {}

private:
    void OnFlapEnd();
};

class MaskVendingMachine final : public FlapVendingMachine {};

} // namespace hospital
