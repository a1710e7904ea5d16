#pragma once

#include "game/characters/mounts/control_points.h"
#include "game/characters/mounts/fitting_trigger.h"

namespace game {

// A hat. It needs a Center HatMarker, or a Left and a Right one.
class HatMount : public MountMinMaxScale {
public:
    bool NoGlasses() const { return m_NoGlasses; }
    bool MustHideHairs() const { return m_HideHair; }
    bool IsVirusProtective() const { return m_VirusProtective; }
    void Fields(FieldList&) override;

private:
    bool m_NoGlasses = false; // this hat and glasses push each other off
    bool m_HideHair = false;
    bool m_VirusProtective = false;
};

// Fits a HatMount onto the head, which must be the host's direct parent.
class CharacterHatTrigger : public CharacterFittingTrigger {
public:
    bool CanMount(game::Mount& mount) override;
    void MountSilent(game::Mount& mount) override;
    void UnMount(game::Mount& mount, bool force) override;
    void Positionate(game::Mount& mount);
    // Returns the trigger's local placement for this hat, or none if the markers give none.
    std::optional<ControllPointResult> GetTransformationResult(const game::Mount& m) const;
    void ShowHairs(bool enable, bool fast);
};

} // namespace game
