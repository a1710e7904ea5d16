#pragma once

#include "engine/motion/animator.h"
#include "engine/motion/particles.h"
#include "game/world/objects/interactable_object.h"
#include "services/sound/audio_player.h"

namespace hospital {

// A plant that shakes at a touch, which stirs up the glittering dust around it.
class InteractablePlant final : public InteractableObject {
public:
    void ActionDown(Vector3 mousePosition, int index) override;
    void DisableStep() override;
    void Fields(FieldList&) override;

private:
    static constexpr AnimatorName Shake = "Shake";

    Routine ShakeAction();

    Ref<Animator> plantAnimator;
    AudioPlayer shakeSoundPlayer;
    int startDelay = 7;  // frames until the dust is stirred
    int duration = 25;   // frames in which it settles
    int shakeForce = 20; // multiplies the dust's noise
    Ref<Particles> shinyDust;
};

} // namespace hospital
