#pragma once

#include "game/world/objects/interactable_object.h"
#include "services/sound/audio_player.h"

namespace library {
class OptiTwoStateAnimation;
}

namespace hospital {

// Doors that are open while they are on screen, or while a robot holds them open.
class AutomaticDoors final : public InteractableObject {
public:
    // Counts one more reason to be open, or one less. Every call with true needs one with false.
    void UpdateProximity(bool positive) { m_ProximityCount += positive ? 1 : -1; }
    // Plays the sound of the doors reaching either end.
    void FinishAction() { m_CloseSoundPlayer.Play(&Host()); }

    void FirstFrameStep() override;
    void DisableStep() override { m_LoopSoundPlayer.Pause(true); }
    void PhysicsStep() override;
    void Fields(FieldList&) override;

private:
    AudioPlayer m_LoopSoundPlayer, m_CloseSoundPlayer;
    Ref<OptiTwoStateAnimation> m_AnimationController; // from closed to open
    bool m_InScreen = false;
    int32_t m_PrevProximityCount = 0, m_ProximityCount = 0;
};

} // namespace hospital
