#pragma once

#include "engine/interface/outlines.h"
#include "engine/objects/component.h"
#include "layers.h"

namespace library {

// Shows authors the edges of the `GroundCollider` on its object, after the script command `outlines`.
class DrawPolyCollider final : public Component, public DrawsOutlines {
public:
    void DrawOutlines(Outlines& outlines) const override;
    void Fields(FieldList&) override;

private:
    Color m_Color{1, 0, 0, 1};
};

} // namespace library
