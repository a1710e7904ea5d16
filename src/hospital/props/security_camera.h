#pragma once

#include "game/world/objects/interactable_object.h"
#include "game/world/objects/save_hooks.h"
#include "services/sound/audio_player.h"

namespace library {
class OptiMomentFactorAnimation;
}

namespace hospital {

// Pans towards the first object that a finger drags nearby, and back to its end a while later.
class SecurityCamera final : public InteractableObject, public IPostLoad {
public:
    void FirstFrameStep() override;
    void PhysicsStep() override;
    void PostLoad() override;
    void Fields(FieldList&) override;

private:
    static constexpr float AttentionSeconds = 3;

    void Watch();
    float NextFactor(float factor) const;

    Ref<OptiMomentFactorAnimation> m_Animation; // the pan: 0.5 looks straight down, 1 is its rest
    float m_FollowSpeed = 0.5f;                 // of that factor, in a second
    AudioPlayer m_LoopSoundPlayer;
    Vector2 m_DeltaPos;                    // to the object last seen, in tens of units
    double m_IdleTime = -AttentionSeconds; // the game time at which that was
};

} // namespace hospital
