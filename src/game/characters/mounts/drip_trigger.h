#pragma once

#include "game/characters/mounts/character_trigger.h"
#include "game/characters/mounts/mount.h"
#include "game/characters/mounts/static_mount_save.h"
#include "library/reactive/subject.h"

namespace game {

class Drip;

// The cuff at the end of a drip's line, worn on an arm by its child "MDripTrans". The drip runs while it is worn.
class DripMount : public Mount {
public:
    void OnMountedSilent(CharacterTrigger& trigger) override;
    void OnUnMounted(CharacterTrigger& trigger) override;
    void Fields(FieldList&) override;

    Subject<bool> OnMountedValueChanged; // true when mounted, by a load too; false when unmounted

private:
    void Report(bool mounted);

    Ref<Drip> m_Drip;
};

class CharacterDripTrigger : public CharacterTrigger {
public:
    bool CanMount(game::Mount& mount) override;
    std::string_view GetTriggerTransformName() const override { return "MDripTrans"; }
    bool IsRight() const { return m_RightHand; }
    void Fields(FieldList&) override;

private:
    bool m_RightHand = false;
};

class DripMountMicroSaveData final : public StateMicroSaveData {
public:
    std::string DynamicObjectId; // of the patient; "" while the line is free
    bool IsRightHand = false;
    RECORD(StateMicroSaveData, DynamicObjectId, IsRightHand)
};

// Saves the patient's arm as well.
class StaticDripMountSave final : public StaticMountSave {
public:
    bool ApplyState(const StateMicroSaveData& data) override;
    StatePtr GetState() override;
};

} // namespace game
