#pragma once

#include "engine/motion/animator_controller.h"
#include "library/core/advanced_scene_behaviour.h"
#include "services/sound/audio_player.h"

namespace game {

// Forwards a clip's event [seconds, "KeyFrame", "key"] to the AnimationKeyFrame of every InteractableObject at and
// below m_Root. Belongs on the animated object.
class AnimationKeyFramePass final : public AdvancedSceneBehaviour {
public:
    void KeyFrame(const std::string& key);
    void Fields(FieldList&) override;
    void Operations(OperationList&) override;

private:
    Ref<SceneObject> m_Root; // the host if unset
};

// Plays sounds when an animator enters and leaves the state m_StateName. The loop plays while the animator is out of
// that state: name the resting state, and it sounds during all movement.
class AnimatorSoundPlayer final : public StateBehaviour {
public:
    void EnterStep(Animator& animator, int layer) override;
    void LeaveStep(Animator& animator, int layer) override;
    void Fields(FieldList&) override;

private:
    std::string m_StateName;
    AudioPlayer m_EnterStateSoundPlayer, m_LoopSoundPlayer, m_ExitStateSoundPlayer;
    std::shared_ptr<AudioElement> m_LoopSound;
};

} // namespace game
