#pragma once

#include "engine/objects/component.h"

namespace engine {

// What is below its object shows, and takes touches, only inside the object's rectangle. That must stand upright.
class Mask final : public Component {
public:
    bool m_ShowsGraphic = true; // whether the element on its own object shows, too

    void Fields(FieldList&) override;
};

} // namespace engine
