#pragma once

#include "game/characters/mounts/character_trigger.h"
#include "game/characters/mounts/mount.h"

#include <vector>

namespace game {

// Headphones or a stethoscope: two ear pieces, which move onto the wearer's ears, and a band that stretches between
// them. Its two EarMarkers have the same parent as these parts.
class EarMount : public Mount {
public:
    void CreationStep() override;
    // Moves the ear pieces to these local positions.
    virtual void HasBeenMounted(Vector3 lpL, Vector3 lpR);
    virtual void HasBeenUnMounted();
    void Fields(FieldList&) override;

private:
    enum Part : size_t { LeftPiece, RightPiece, BandStart, BandEnd, Band, PartCount };
    void StretchBand(float width) const;
    Vector2 BandSpan() const;

    Refs<SceneObject> m_GraphicsTransforms; // the parts in the order of Part; more may follow
    float m_Mul = 1;                        // the band's x scale per unit between its ends
    std::vector<Vector3> m_LocalPositions;  // of the parts, as authored
};

// Takes an EarMount. The character's two EarMarkers are below this trigger.
class CharacterEarTrigger : public CharacterTrigger {
public:
    bool CanMount(game::Mount& mount) override;
    void MountSilent(game::Mount& mount) override;
    void UnMount(game::Mount& mount, bool force) override;
};

} // namespace game
