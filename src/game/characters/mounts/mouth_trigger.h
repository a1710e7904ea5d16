#pragma once

#include "game/characters/mounts/fitting_trigger.h"

namespace game {

// A mask or a mouthpiece, with a MouthMarker for each corner of the mouth.
class MouthMount : public MountMinMaxScale {};

// Fits a MouthMount onto the mouth. Food goes to MouthEater instead.
class CharacterMouthTrigger : public CharacterFittingTrigger {
public:
    bool CanMount(game::Mount& mount) override;
    void MountSilent(game::Mount& mount) override;
    void UnMount(game::Mount& mount, bool force) override;
    void Positionate(game::Mount& mount);
};

} // namespace game
