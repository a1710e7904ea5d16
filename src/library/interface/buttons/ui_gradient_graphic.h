#pragma once

#include "engine/interface/graphic.h"
#include "layers.h"

namespace library {

// Fills its rectangle with a vertical gradient from `bottomColor` to its own colour.
class UIGradientGraphic final : public Graphic {
public:
    Color bottomColor{0, 0, 0, 1};
    int32_t steps = 10;     // horizontal bands
    float topWeight = 0.5f; // 0.5 blends evenly; more brings the top colour further down

    // Returns the top colour's share at a height from 0 to 1.
    float ApplyWeight(float t) const;

    Color BaseColor() const override { return {}; } // either end may be transparent
    void Draw(DrawList& list, const Matrix& place, Color color) const override;
    void Fields(FieldList&) override;
};

} // namespace library
