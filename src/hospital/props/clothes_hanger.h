#pragma once

#include "game/abilities/holders/simple_holders.h"

namespace hospital {

// A rail of hangers: takes garments by their point m_SnapTransformName, and shows them unfolded.
class SnapperHolderByTransformNameForClothes final : public SnapperHolderByTransformName {
public:
    void SnapSilent(Snapper& snapper) override;
};

} // namespace hospital
