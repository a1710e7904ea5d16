#pragma once

#include "engine/objects/component.h"

namespace engine {

// Fades its object with all below it, and can take them out of the fingers' reach. Groups inside others multiply.
class AlphaGroup final : public Component {
public:
    float m_Alpha = 1;
    bool m_TakesTouches = true; // false: fingers pass through all of it

    void Fields(FieldList&) override;
};

} // namespace engine
