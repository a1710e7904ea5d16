#pragma once

#include "game/abilities/tools/tool.h"
#include "game/abilities/washing/dirt.h"
#include "services/sound/audio_player.h"

namespace engine {
class ClipPlayer;
}

namespace game {

// Scrubs away the Dirt that it is held against, with particles, a clip and a looping sound.
class DirtTool final : public Tool<DirtMarker> {
public:
    void CreationStep() override;
    void Refresh() override;
    void PhysicsStep() override;
    void Fields(FieldList&) override;

private:
    void Animate(bool cleaning) const;

    Ref<ClipPlayer> m_Animation; // may be null
    AudioPlayer m_Audio;
    Refs<Dirt> m_Dirts; // one entry for each touching body
};

} // namespace game
