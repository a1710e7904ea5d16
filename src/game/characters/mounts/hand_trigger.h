#pragma once

#include "game/characters/mounts/hover_trigger.h"
#include "game/characters/mounts/mount.h"

namespace game {

// An item held in one hand, by its child "MHandTrans". It is drawn for the left hand. The right hand mirrors it if that
// child is rotated or m_Flip is set.
class ArmsUpMount : public Mount {
public:
    void SetPlacementOnMounted(CharacterTrigger& trigger) override;
    // Returns true if the item poses the arm itself, as a phone does.
    virtual bool IsFullyBusyHand() const { return false; }
    bool IsInitialFlip() const { return m_InitialFlip; }
    bool MustFlipOnRightHand() const { return m_Flip; }
    void Fields(FieldList&) override;

private:
    bool m_InitialFlip = false; // mirrored once more, in either hand
    bool m_Flip = false;
};

// A hand. Takes an ArmsUpMount unless it is busy.
class CharacterTriggerHand : public CharacterItemTrigger<ArmsUpMount> {
public:
    CharacterTriggerHand();
    bool CanMount(game::Mount& mount) override;
    void Mount(game::Mount& mount) override;
    void MountSilent(game::Mount& mount) override;
    void UnMount(game::Mount& mount, bool force) override;
    std::string_view GetTriggerTransformName() const override { return "MHandTrans"; }

    bool IsRight() const { return m_RightHand; }
    bool IsFlipped() const { return m_Flipped; }
    void FlipHand(bool value);
    void Fields(FieldList&) override;

private:
    bool m_RightHand = false;
    Ref<SceneObject> m_HandFlipTransform; // the hand's picture: mirrored in y while it holds an item
    bool m_Flipped = false;
};

} // namespace game
