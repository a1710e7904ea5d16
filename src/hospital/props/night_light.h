#pragma once

#include "game/abilities/switches/two_state_objects.h"
#include "services/sound/audio_player.h"

namespace hospital {

// The ward's moon lamp, which a tap switches on and off.
class NightLight final : public Simple2StateObjectWithActionDown {
public:
    void SetOn(bool on, bool silent) override;
    void Fields(FieldList&) override;

private:
    Ref<SceneObject> m_LightIdle, m_LightActive; // the looks while off and while on
    AudioPlayer m_LightOnAudioPlayer, m_LightOffAudioPlayer;
};

} // namespace hospital
