#pragma once

#include "game/world/objects/interactable_object.h"
#include "services/sound/audio_player.h"

namespace game {

// Plays a loop while a finger holds the object. The loop runs from the start, and is silent between touches.
class AudioLoopOnDown : public InteractableObject {
public:
    void FirstFrameStep() override;
    void ActionDown(Vector3 mousePosition, int index) override;
    void ActionUp(Vector3 mousePosition) override;
    void SetSoundEnable(bool e) { m_SoundEnabled = e; }
    void Fields(FieldList&) override;

protected:
    void Pause(bool paused);

    AudioPlayer m_AudioPlayer;
    std::shared_ptr<AudioElement> m_Audio; // null without a sound
    bool m_SoundEnabled = false;           // used by subclasses that sound with the movement
};

} // namespace game
