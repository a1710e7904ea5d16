#pragma once

#include "game/abilities/switches/two_state_objects.h"
#include "services/sound/audio_player.h"

namespace hospital {

// The lamp above the vat.
class VirusLabLight final : public Simple2StateObjectWithActionDown {
public:
    void SetOn(bool on, bool silent) override;
    void Fields(FieldList&) override;

private:
    Ref<SceneObject> m_Light;
    AudioPlayer m_LightOnAudioPlayer, m_LightOffAudioPlayer;
};

} // namespace hospital
