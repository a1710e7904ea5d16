#pragma once

#include "engine/interface/button.h"
#include "library/core/instance_scene_behaviour.h"
#include "services/sound/audio_player.h"

namespace game {

// The first screen: the hospital in its garden.
class Intro final : public InstanceSceneBehaviour<Intro> {
public:
    Intro();
    void CreationStep() override;
    // Switches the music and the ambience; both resume where they were paused.
    void SetAudio(bool musicOn, bool ambienceOn);
    void OnPlay();
    void Fields(FieldList&) override;

private:
    Ref<Button> m_PlayButton;
    AudioPlayer m_ButtonSoundPlayer, _musicPlayer, _ambiencePlayer;
    RoutineHandle m_Waiting;
};

} // namespace game
