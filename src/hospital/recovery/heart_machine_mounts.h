#pragma once

#include "game/characters/mounts/chest_triggers.h"
#include "game/characters/mounts/mouth_trigger.h"

// The two ends of a heart machine's cords. Each sounds while it is worn.
namespace hospital {

class HeartMachineScreen;

// The chest sensor, which also turns the screen on.
class HeartMachineHeartMount final : public HeartMount {
public:
    void FirstFrameStep() override;
    void OnMounted(CharacterTrigger& trigger) override;
    void OnUnMounted(CharacterTrigger& trigger) override;
    // Takes it off its wearer, if any, and sends it home.
    void UnmountForced();
    void ToggleSound(bool value) { m_LoopSoundPlayer.Pause(!value); }
    void Fields(FieldList&) override;

private:
    Ref<HeartMachineScreen> m_Screen;
    AudioPlayer m_LoopSoundPlayer;
};

// The breathing mask.
class HeartMachineMouthMount final : public MouthMount {
public:
    void FirstFrameStep() override;
    void OnMounted(CharacterTrigger& trigger) override;
    void OnUnMounted(CharacterTrigger& trigger) override;
    // Takes it off its wearer, if any, and sends it home.
    void UnmountForced();
    void SetMachineActive(bool value) { m_LoopSoundPlayer.Pause(!value); }
    void Fields(FieldList&) override;

private:
    AudioPlayer m_LoopSoundPlayer;
};

} // namespace hospital
