#pragma once

#include "engine/interface/grid_layout_group.h"
#include "layers.h"

namespace library {

// A grid that aligns a short last line by its own length: with a centred alignment it stands in the middle.
class GridLayoutCentered final : public GridLayoutGroup {
    bool AlignsLastLineAlone() const override { return true; }
};

} // namespace library
