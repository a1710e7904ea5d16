#pragma once

#include "game/characters/mounts/hover_trigger.h"
#include "game/characters/mounts/mount.h"

#include <string>
#include <vector>

namespace game {

enum class BodyMountType : int32_t { Simple };
ENUM_NAMES(BodyMountType, Simple)

// Accept: held, and its interaction hooks run. Reject: held without them. Ignore: not held.
enum class BodyMountResult : int32_t { Accept, Reject, Ignore };
ENUM_NAMES(BodyMountResult, Accept, Reject, Ignore)

// An item held in both arms, by its child "MBodyTrans".
class BodyMount : public Mount {
public:
    // Hooks for items that do something while held. A load calls only the silent one.
    virtual void DoInteractionSilent(CharacterTrigger& /*trigger*/) {}
    virtual void DoInteraction(CharacterTrigger& /*trigger*/) {}
    virtual void FinishInteraction(CharacterTrigger& /*trigger*/) {}

    const std::string& AnimationStateName() const { return animationStateName; }
    BodyMountType GetBodyMountType() const { return m_MountType; }
    void Fields(FieldList&) override;

private:
    std::string animationStateName = "HoldLeftRight"; // the animator's bool for the arms' pose
    BodyMountType m_MountType = BodyMountType::Simple;
};

// Both arms together. Takes a BodyMount unless a hand is marked busy, and empties the hands for it.
class CharacterTriggerBody : public CharacterItemTrigger<BodyMount> {
public:
    bool CanMount(game::Mount& mount) override;
    void Mount(game::Mount& mount) override;
    void MountSilent(game::Mount& mount) override;
    void UnMount(game::Mount& mount, bool force) override;
    std::string_view GetTriggerTransformName() const override { return "MBodyTrans"; }
    virtual void SetHandAnimation(bool value, const std::string& animationName);
    virtual void SetBothHandsBusy(bool e);

    bool IsInteractable() const { return !m_NoInteration; }
    BodyMountResult CanFullAccept(const BodyMount& m) const;
    void Fields(FieldList&) override;

private:
    bool m_NoInteration = false;
    std::vector<BodyMountType> m_TypesToAccept, m_TypesToReject;
};

} // namespace game
