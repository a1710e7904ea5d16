#pragma once

#include "game/world/snap/snapper_holder.h"

namespace game {

// Takes only clothes, and shows them unfolded.
class ClothesSnapperHolder : public SnapperHolder {
public:
    bool CanSnap(Snapper& snapper) override;
    void SnapSilent(Snapper& snapper) override;
};

} // namespace game
