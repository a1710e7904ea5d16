#pragma once

#include "engine/objects/component.h"

namespace engine {

// Clips the drawing and touches of its object's descendants to the object's rectangle, which must not be rotated.
class Mask final : public Component {
public:
    bool m_ShowsGraphic = true; // whether its own object's graphic is drawn too

    void Fields(FieldList&) override;
};

} // namespace engine
