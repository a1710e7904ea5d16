#pragma once

#include "game/abilities/tools/tool.h"
#include "game/characters/health/infection_entity.h"

namespace game {

// A germ spray. While it is held it pops the germs that it touches, one in each physics step. It cures nobody: an ill
// character's germs come back.
class VirusInfectionCleanerTool final : public Tool<VirusInfectionMarker> {
public:
    void CreationStep() override;
    void PhysicsStep() override;
    void Refresh() override;
    void Fields(FieldList&) override;

private:
    AudioPlayer m_Audio;                          // a loop, heard while it is held over a germ
    Refs<InfectionEntityWithAnimation> m_Viruses; // the germs that it touches, alive at the last Refresh
};

} // namespace game
