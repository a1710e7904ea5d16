#pragma once

#include "game/characters/mounts/character_trigger.h"
#include "game/characters/mounts/mount.h"

#include <optional>

namespace game {

struct MarkerPair;

// An item that is scaled to fit its wearer, within these limits of its world scale.
class MountMinMaxScale : public Mount {
public:
    float GetMinScale() const { return m_MinScale; }
    float GetMaxScale() const { return m_MaxScale; }
    void Fields(FieldList&) override;

private:
    float m_MinScale = 0.9f, m_MaxScale = 1.1f;
};

// A trigger on the head that moves, turns and scales itself so that the markers of its item, which sits at its origin,
// land on the character's. It is back in its authored place while it is empty.
class CharacterFittingTrigger : public CharacterTrigger {
public:
    void UnMount(game::Mount& mount, bool force) override;
    void ResetTransform();

protected:
    // Returns the local scale to use in place of `scale`, given the item's limits.
    float LimitScale(const game::Mount& mount, float scale) const;
    // Fits the item's pair, in its own space, onto the character's, in the space of the reset trigger.
    void FitPair(const game::Mount& mount, const MarkerPair& item, const MarkerPair& wearer);
    // Moves the reset trigger within the picture's plane.
    void Shift(Vector2 by);

private:
    // Taken before the first fit, which a load makes before the first frame.
    std::optional<Vector3> m_InitialPosition;
};

} // namespace game
