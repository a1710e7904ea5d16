#pragma once

#include "game/characters/mounts/fitting_trigger.h"

namespace game {

// Glasses or a visor, with a FaceMarker on each lens.
class FaceMount : public MountMinMaxScale {};

// Fits a FaceMount onto the eyes. A one-eyed character has this trigger at its eye, where the item is centred.
class CharacterFaceTrigger : public CharacterFittingTrigger {
public:
    bool CanMount(game::Mount& mount) override;
    void MountSilent(game::Mount& mount) override;
    void UnMount(game::Mount& mount, bool force) override;
    void Positionate(game::Mount& mount);
};

} // namespace game
